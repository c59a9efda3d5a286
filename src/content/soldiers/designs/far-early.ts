import { arms, belt, legs, skirt, torso } from '../parts/body';
import { breastplate, collar, knob, quiver, shoulderPads } from '../parts/gear';
import { hair, headband, hood, tail, wizardHat } from '../parts/hair-and-hats';
import { head } from '../parts/head';
import { plume, potHelmet, stripe, visor } from '../parts/helmets';
import { bomb, bow, cannon, crossbow, gun, slingshot } from '../parts/shooters';
import type { Design } from './design';
import { GREEN, ORANGE, SKIN, YELLOW } from './shared-colors';

const brown = '#7a4526';

export const FAR_EARLY: Record<string, Design> = {
  // Forest archer.
  PlayerRange_1: {
    size: 0.95,
    stance: 'bow',
    mood: 'happy',
    colors: [
      {
        skin: SKIN,
        hair: brown,
        main: '#2fb457',
        dark: '#1c7d4c',
        trim: '#c8f08a',
        leather: '#8f5230',
        boot: '#5d3b27',
        tip: GREEN,
      },
    ],
    build(figure) {
      head(figure);
      torso(figure, 'main');
      skirt(figure, 'dark');
      belt(figure, 'leather', 'trim');
      arms(figure, 'trim', 'leather');
      legs(figure, 'leather', 'boot');
      hood(figure, 'main', 'trim');
      quiver(figure, 'leather', 'tip');
      bow(figure, 'leather', 'tip', 'trim');
    },
  },
  // Rascal with a slingshot.
  PlayerRange_2: {
    size: 0.95,
    stance: 'bow',
    mood: 'happy',
    colors: [
      {
        skin: SKIN,
        hair: '#ff9a3c',
        main: '#ffc928',
        dark: '#3f78d8',
        trim: '#ffffff',
        wood: '#8f5230',
        boot: '#e2574c',
        tip: YELLOW,
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair');
      headband(figure, 'main', 0.13);
      tail(figure, 'main', [0.04, 0.14, -0.3], [0.12, 0.02, -0.56], 0.05);
      torso(figure, 'main');
      belt(figure, 'wood', 'trim');
      arms(figure, 'main', 'trim');
      legs(figure, 'dark', 'boot');
      slingshot(figure, 'wood', 'boot', 'tip', 1.1);
    },
  },
  // Bomb thrower.
  PlayerRange_3: {
    size: 0.95,
    stance: 'staff',
    mood: 'fierce',
    colors: [
      {
        skin: SKIN,
        hair: brown,
        main: '#ff7a2a',
        dark: '#8a3c2a',
        trim: '#ffe1b0',
        bomb: '#39406a',
        metal: '#c9d4ea',
        boot: '#4b3a4a',
        tip: ORANGE,
      },
    ],
    build(figure) {
      head(figure);
      potHelmet(figure, 'metal', 'main');
      stripe(figure, 'main');
      torso(figure, 'main');
      belt(figure, 'dark', 'tip');
      arms(figure, 'trim', 'dark');
      legs(figure, 'dark', 'boot');
      collar(figure, 'trim', 0.05);
      knob(figure, 'bomb', [-0.2, 0.5, 0.16], 0.08, 'Pelvis');
      knob(figure, 'bomb', [-0.06, 0.49, 0.235], 0.07, 'Pelvis');
      bomb(figure, 'bomb', 'metal', 'tip', 1.05);
    },
  },
  // Guard with a crossbow.
  PlayerRange_4: {
    size: 0.95,
    stance: 'gun',
    mood: 'brave',
    colors: [
      {
        skin: SKIN,
        hair: brown,
        main: '#1aa37a',
        dark: '#125c6a',
        trim: '#fff3d8',
        metal: '#dfe8f7',
        wood: '#9a5a30',
        boot: '#4b3a3a',
        tip: GREEN,
      },
    ],
    build(figure) {
      head(figure);
      potHelmet(figure, 'main', 'metal');
      plume(figure, 'tip', 0.6);
      torso(figure, 'main');
      breastplate(figure, 'metal');
      belt(figure, 'wood', 'tip');
      arms(figure, 'main', 'wood');
      legs(figure, 'dark', 'boot');
      shoulderPads(figure, 'metal', 0.9);
      quiver(figure, 'wood', 'tip');
      crossbow(figure, 'wood', 'metal', 'tip', 1.1);
    },
  },
  // Pirate captain with a blunderbuss.
  PlayerRange_5: {
    size: 0.95,
    stance: 'gun',
    mood: 'fierce',
    colors: [
      {
        skin: SKIN,
        hair: '#33224a',
        main: '#3a4fc0',
        dark: '#2a2f66',
        trim: '#ffd23c',
        cloth: '#fff3d8',
        wood: '#8f5230',
        boot: '#3b2c3a',
        tip: YELLOW,
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair', true);
      headband(figure, 'cloth', 0.14);
      wizardHat(figure, 'dark', 'trim', 0.24);
      torso(figure, 'main');
      skirt(figure, 'main', 1.05, 0.24);
      belt(figure, 'wood', 'trim');
      arms(figure, 'main', 'cloth');
      legs(figure, 'cloth', 'boot');
      shoulderPads(figure, 'trim', 0.85);
      gun(figure, 'wood', 'trim', 'tip', 1.1, 0.95);
    },
  },
  // Soldier with a cannon on his shoulder.
  PlayerRange_6: {
    size: 0.95,
    stance: 'cannon',
    mood: 'brave',
    colors: [
      {
        skin: SKIN,
        hair: brown,
        main: '#e2632a',
        dark: '#70402f',
        trim: '#ffd9a0',
        metal: '#4c5a86',
        ring: '#ffb52e',
        boot: '#3f3448',
        tip: ORANGE,
      },
    ],
    build(figure) {
      head(figure);
      potHelmet(figure, 'main', 'ring');
      stripe(figure, 'ring');
      visor(figure, 'metal', 0.05, 0.07);
      torso(figure, 'main', 1.08);
      belt(figure, 'dark', 'ring', 1.08);
      arms(figure, 'trim', 'dark', 1.1);
      legs(figure, 'dark', 'boot');
      collar(figure, 'ring', 0.055);
      cannon(figure, 'metal', 'ring', 'tip', 1);
    },
  },
};
