import { arms, belt, legs, skirt, torso } from '../parts/body';
import { breastplate, cape, collar, shoulderPads, tank } from '../parts/gear';
import { crown, ears, feelers, hair, hood, wizardHat } from '../parts/hair-and-hats';
import { head } from '../parts/head';
import { helmetWings, horns, plume, potHelmet } from '../parts/helmets';
import { cannon, gun, staff } from '../parts/shooters';
import type { Design } from './design';
import { GREEN, ORANGE, SKIN, YELLOW } from './shared-colors';

export const FAR_LATE: Record<string, Design> = {
  // Young wizard.
  PlayerRange_7: {
    size: 0.95,
    stance: 'staff',
    mood: 'happy',
    colors: [
      {
        skin: SKIN,
        hair: '#e8f4ff',
        main: '#12a18c',
        dark: '#0d5f72',
        trim: '#ffd23c',
        wood: '#9a5a30',
        boot: '#4b3a6a',
        tip: GREEN,
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair', true);
      wizardHat(figure, 'main', 'trim');
      torso(figure, 'main');
      skirt(figure, 'main', 1.1, 0.17);
      belt(figure, 'trim', 'tip');
      arms(figure, 'main', 'trim');
      legs(figure, 'dark', 'boot');
      cape(figure, 'dark', 'main', 0.6, 0.22);
      staff(figure, 'wood', 'trim', 'tip', 1);
    },
  },
  // Trooper in white armour with a ray gun.
  PlayerRange_8: {
    size: 0.95,
    stance: 'gun',
    mood: 'glowing',
    colors: [
      { skin: '#2a3350', hair: YELLOW, main: '#e9eef8', dark: '#5a6488', trim: '#ffb81c', tip: YELLOW },
    ],
    build(figure) {
      head(figure);
      potHelmet(figure, 'main', 'trim', -12);
      ears(figure, 'trim', 'tip');
      torso(figure, 'dark', 1.05);
      breastplate(figure, 'main', 1.08);
      belt(figure, 'trim', 'tip', 1.08);
      arms(figure, 'dark', 'main', 1.1);
      legs(figure, 'dark', 'main', 1.08);
      shoulderPads(figure, 'main', 1.05, 'trim');
      tank(figure, 'main', 'tip');
      gun(figure, 'main', 'dark', 'tip', 1.25, 1.05);
    },
  },
  // Fire mage.
  PlayerRange_9: {
    size: 0.95,
    stance: 'staff',
    mood: 'fierce',
    colors: [
      {
        skin: '#f0a878',
        hair: '#ffb52e',
        main: '#4a3f8f',
        dark: '#332a66',
        trim: '#ffb52e',
        wood: '#5a2f2a',
        boot: '#2f2450',
        tip: ORANGE,
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair', true);
      plume(figure, 'tip', 1.05);
      horns(figure, 'wood', 0.9);
      torso(figure, 'main');
      skirt(figure, 'main', 1.15, 0.17);
      belt(figure, 'trim', 'tip');
      arms(figure, 'dark', 'trim');
      legs(figure, 'dark', 'boot');
      cape(figure, 'trim', 'dark', 0.62, 0.24);
      shoulderPads(figure, 'trim', 1.0, 'main', 'tip');
      staff(figure, 'wood', 'trim', 'tip', 1.1);
    },
  },
  // Alien with antennae and a ray gun.
  PlayerRange_10: {
    size: 0.95,
    stance: 'gun',
    mood: 'happy',
    colors: [
      {
        skin: '#8ff06a',
        hair: '#2f8f4a',
        main: '#7a4fe0',
        dark: '#46309a',
        trim: '#d8ccff',
        metal: '#f0f4ff',
        tip: GREEN,
      },
    ],
    build(figure) {
      head(figure);
      helmetWings(figure, 'tip', 0.8);
      feelers(figure, 'skin', 'tip');
      torso(figure, 'main', 1.05);
      breastplate(figure, 'metal', 1.05);
      belt(figure, 'tip', undefined, 1.08);
      arms(figure, 'main', 'metal', 1.05);
      legs(figure, 'dark', 'metal', 1.05);
      collar(figure, 'metal', 0.075, 0.19);
      shoulderPads(figure, 'metal', 1.1, 'tip');
      tank(figure, 'metal', 'tip');
      gun(figure, 'metal', 'main', 'tip', 1.35, 1.05);
    },
  },
  // Lightning mage.
  PlayerRange_11: {
    size: 0.95,
    stance: 'staff',
    mood: 'glowing',
    colors: [
      {
        skin: '#2c2a5e',
        hair: YELLOW,
        main: '#3f54e0',
        dark: '#2a2f8c',
        trim: '#ffd23c',
        metal: '#eaf1ff',
        tip: YELLOW,
      },
    ],
    build(figure) {
      head(figure);
      hood(figure, 'main', 'trim', 0.14);
      helmetWings(figure, 'trim', 1.1);
      torso(figure, 'main');
      skirt(figure, 'main', 1.15, 0.17);
      breastplate(figure, 'metal');
      belt(figure, 'trim', 'tip');
      arms(figure, 'main', 'metal', 1.05);
      legs(figure, 'dark', 'metal');
      cape(figure, 'trim', 'dark', 0.64, 0.26);
      shoulderPads(figure, 'metal', 1.15, 'trim', 'tip');
      staff(figure, 'metal', 'trim', 'tip', 1.15);
    },
  },
  // Dragon rider with a cannon.
  PlayerRange_12: {
    size: 0.95,
    stance: 'cannon',
    mood: 'fierce',
    colors: [
      {
        skin: SKIN,
        hair: '#3a2430',
        main: '#d8452a',
        dark: '#6e2436',
        trim: '#ffc22e',
        metal: '#2fae7a',
        horn: '#fff0c8',
        tip: ORANGE,
      },
    ],
    build(figure) {
      head(figure);
      potHelmet(figure, 'metal', 'trim');
      horns(figure, 'horn', 1.2);
      torso(figure, 'main', 1.08);
      breastplate(figure, 'metal', 1.08);
      belt(figure, 'trim', 'tip', 1.1);
      arms(figure, 'dark', 'metal', 1.1);
      legs(figure, 'dark', 'metal', 1.08);
      cape(figure, 'main', 'dark', 0.64, 0.26);
      shoulderPads(figure, 'metal', 1.2, 'trim', 'horn');
      cannon(figure, 'metal', 'trim', 'tip', 1.08);
    },
  },
  // Archmage with green fire.
  PlayerRange_13: {
    size: 0.95,
    stance: 'staff',
    mood: 'calm',
    colors: [
      {
        skin: SKIN,
        hair: '#ffffff',
        main: '#f4f0ff',
        dark: '#7b5ad8',
        trim: '#ffc22e',
        cape: '#8a4ff0',
        gem: '#4fffb0',
        tip: GREEN,
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair', true);
      crown(figure, 'trim', 'gem', 0.19);
      torso(figure, 'main');
      skirt(figure, 'main', 1.2, 0.16);
      belt(figure, 'trim', 'gem');
      arms(figure, 'main', 'trim', 1.05);
      legs(figure, 'dark', 'trim');
      cape(figure, 'cape', 'dark', 0.68, 0.3);
      collar(figure, 'trim', 0.06, 0.16);
      shoulderPads(figure, 'cape', 1.3, 'trim', 'gem');
      staff(figure, 'trim', 'cape', 'tip', 1.22);
    },
  },
};
