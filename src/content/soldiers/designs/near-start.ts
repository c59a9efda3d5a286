import { arms, belt, legs, skirt, torso } from '../parts/body';
import type { Figure } from '../parts/figure';
import { breastplate, cape, collar, roundShield, scarf, shoulderPads } from '../parts/gear';
import { beard, hair, headband, tail } from '../parts/hair-and-hats';
import { head } from '../parts/head';
import { comb, helmetWings, horns, plume, potHelmet, stripe } from '../parts/helmets';
import { axe, mace } from '../parts/pole-arms';
import { saber, sword } from '../parts/swords';
import { type Colors, type Design, gilded } from './design';
import { SKIN } from './shared-colors';

const recruit: Colors = {
  skin: SKIN,
  hair: '#7a4526',
  main: '#2583ff',
  dark: '#1757c4',
  trim: '#fff3d8',
  leather: '#8f5230',
  boot: '#4b3a6a',
  metal: '#ffc83a',
};
const steel: Colors = {
  blade: '#e6f0ff',
  guard: '#ffc22e',
  grip: '#7d4527',
  field: '#2f8dff',
  rim: '#f4f7ff',
};

function buildRecruit(figure: Figure): void {
  head(figure);
  torso(figure, 'main');
  belt(figure, 'leather', 'metal');
  arms(figure, 'main', 'trim');
  legs(figure, 'dark', 'boot');
  potHelmet(figure, 'main', 'trim');
  stripe(figure, 'trim');
  scarf(figure, 'metal');
  roundShield(figure, 'rim', 'field', 'guard', 0.92, { slot: 1 });
}

export const NEAR_START: Record<string, Design> = {
  // Basic soldier of the crowd, in blue.
  Player1: {
    size: 0.95,
    stance: 'sword',
    mood: 'happy',
    colors: [recruit, steel],
    build: buildRecruit,
    weapon: (figure) => sword(figure, 'blade', 'guard', 'grip', {}, 0.9, 1.15),
  },

  // Upgraded soldier of the crowd: taller, with a plume, a breastplate and a mace.
  Player2: {
    size: 1.1,
    stance: 'sword',
    mood: 'brave',
    colors: [
      {
        skin: SKIN,
        hair: '#7a4526',
        main: '#14b87c',
        dark: '#0c7f70',
        trim: '#fff3d8',
        leather: '#8f5230',
        boot: '#55402f',
        metal: '#f3f7ff',
        gold: '#ffc22e',
        plume: '#ff8a1f',
      },
    ],
    build(figure) {
      head(figure);
      torso(figure, 'main');
      skirt(figure, 'leather');
      breastplate(figure, 'metal');
      belt(figure, 'gold');
      arms(figure, 'main', 'leather');
      legs(figure, 'dark', 'boot');
      cape(figure, 'plume', 'gold', 0.42, 0.19);
      shoulderPads(figure, 'metal', 0.95, 'gold');
      potHelmet(figure, 'main', 'gold');
      stripe(figure, 'gold');
      plume(figure, 'plume', 0.95);
      roundShield(figure, 'gold', 'main', 'metal', 1.05);
      mace(figure, 'metal', 'gold', 'leather', {}, 1);
    },
  },

  // Golden version of the basic soldier, with a crest and wings on his helmet.
  Player3: {
    size: 0.95,
    stance: 'sword',
    mood: 'brave',
    colors: [gilded(recruit), gilded({ ...steel, comb: '#ffffff', wing: '#ffffff' })],
    build(figure) {
      buildRecruit(figure);
      shoulderPads(figure, 'metal', 0.95, 'trim');
      comb(figure, 'comb', 0.13, 0.06, { slot: 2 });
      helmetWings(figure, 'wing', 1.05, { slot: 2 });
    },
    weapon: (figure) => sword(figure, 'blade', 'guard', 'grip', {}, 1, 1.35),
  },

  // Short, broad soldier with horns, a red-gold beard and an axe.
  Player4: {
    size: 0.95,
    stance: 'sword',
    mood: 'fierce',
    colors: [
      {
        skin: '#ffc79c',
        hair: '#ff7a1a',
        main: '#8d5a34',
        fur: '#f6e3bf',
        trim: '#5d3b27',
        boot: '#6e4a30',
        metal: '#b9cbe0',
        horn: '#fff4d6',
        gold: '#ffc22e',
        shield: '#ff9d2b',
      },
    ],
    build(figure) {
      head(figure);
      torso(figure, 'main', 1.16);
      belt(figure, 'trim', 'gold', 1.16);
      arms(figure, 'skin', 'trim', 1.15);
      legs(figure, 'trim', 'boot', 1.1);
      collar(figure, 'fur', 0.085, 0.18);
      potHelmet(figure, 'metal', 'gold', -10);
      horns(figure, 'horn', 1.1);
      beard(figure, 'hair', 0.16);
      roundShield(figure, 'trim', 'shield', 'metal', 1);
      axe(figure, 'metal', 'trim', {}, 0.92);
    },
  },

  // Fighter in purple with a long headband and two sabers.
  Player5: {
    size: 0.95,
    stance: 'sword',
    mood: 'fierce',
    colors: [
      {
        skin: '#ffd3ad',
        hair: '#2b2a4d',
        main: '#6a3df0',
        dark: '#3c2a8c',
        sash: '#ffd23c',
        boot: '#2c2756',
        trim: '#a98bff',
      },
      { blade: '#d9fbff', guard: '#ffc22e', grip: '#3c2a8c' },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'main', true);
      headband(figure, 'sash', 0.125);
      tail(figure, 'sash', [0.05, 0.14, -0.3], [0.16, -0.02, -0.66], 0.06);
      tail(figure, 'sash', [-0.05, 0.14, -0.3], [-0.12, 0.08, -0.7], 0.06);
      torso(figure, 'main');
      belt(figure, 'sash');
      arms(figure, 'dark', 'trim');
      legs(figure, 'dark', 'boot');
      collar(figure, 'sash', 0.06, 0.16);
      shoulderPads(figure, 'trim', 0.8);
      saber(figure, 'blade', 'guard', 'grip', { slot: 1 }, 0.95);
      saber(figure, 'blade', 'guard', 'grip', { slot: 1 }, 0.95, 'R Hand');
    },
  },
};
