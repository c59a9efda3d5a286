/*
 * Holds the four middle close-combat soldiers, `Player6` to `Player9`, which the index spreads
 * into the common table just before the higher group. Each entry joins a palette to a `build` that
 * hangs parts on the figure it is given, starting with the head and ending with the weapon.
 * Colours are passed by name and looked up in the entry, so a name used in `build` has to exist in
 * that entry's palette.
 */
import { arms, belt, legs, skirt, torso } from '../parts/body';
import { breastplate, cape, collar, emblem, knob, STAR, shoulderPads, towerShield } from '../parts/gear';
import { beard, ears, hair, headband, tail } from '../parts/hair-and-hats';
import { head } from '../parts/head';
import { closedHelmet, comb, plume, potHelmet } from '../parts/helmets';
import { hammer, spear } from '../parts/pole-arms';
import { sword } from '../parts/swords';
import type { Design } from './design';

/**
 * Because the index spreads later groups over earlier ones, a key added here that also exists in
 * `NEAR_HIGH` or another later group would be replaced there without any error.
 */
export const NEAR_MIDDLE: Record<string, Design> = {
  // Soldier with a spear, a tower shield and a high crest.
  Player6: {
    size: 1.06,
    stance: 'spear',
    mood: 'brave',
    colors: [
      {
        skin: '#f2b98a',
        hair: '#4a2f22',
        main: '#ffb21c',
        dark: '#b3541e',
        trim: '#fff3d8',
        leather: '#7c4526',
        metal: '#ffd75e',
        comb: '#1fb5ff',
        field: '#1f8fff',
      },
    ],
    build(figure) {
      head(figure);
      // The torso starts in 'leather' and the breastplate goes on as a separate part in 'metal',
      // so the two can be recoloured independently.
      torso(figure, 'leather');
      skirt(figure, 'field');
      breastplate(figure, 'metal');
      belt(figure, 'leather', 'trim');
      arms(figure, 'skin', 'metal');
      legs(figure, 'skin', 'metal');
      closedHelmet(figure, 'metal', 'main');
      // 'comb' is a colour key that shares its word with the function. The spear takes it too, so
      // the crest and the weapon stay the same blue.
      comb(figure, 'comb', 0.24, 0.07);
      shoulderPads(figure, 'metal', 0.9);
      towerShield(figure, 'metal', 'field', 'trim', 1);
      spear(figure, 'trim', 'comb', 'leather', {}, 0.95);
    },
  },

  // Slim lancer in pink with a long ponytail.
  Player7: {
    size: 1.36,
    stance: 'spear',
    mood: 'calm',
    colors: [
      {
        skin: '#ffd9b8',
        hair: '#34245c',
        main: '#ff4fa0',
        dark: '#8a2a7c',
        trim: '#fff3f8',
        boot: '#4b2a66',
        metal: '#ffd04a',
        blade: '#d8f6ff',
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair', true);
      tail(figure, 'hair', [0, 0.28, -0.12], [0, 0.12, -0.72], 0.11);
      // 'Head' names the piece of the figure the knob belongs to and is no palette key. Its
      // coordinates are fixed, so it does not follow changes to the tail above.
      knob(figure, 'metal', [0, 1.53, -0.14], 0.07, 'Head');
      headband(figure, 'main', 0.13);
      torso(figure, 'main');
      skirt(figure, 'trim', 1.05, 0.26);
      belt(figure, 'metal', 'main');
      arms(figure, 'trim', 'main');
      legs(figure, 'dark', 'boot');
      // The 1.15 must be present for 'metal' to land in the fourth place, as the second colour.
      shoulderPads(figure, 'main', 1.15, 'metal');
      cape(figure, 'main', 'dark', 0.6, 0.2);
      spear(figure, 'blade', 'metal', 'dark', {}, 1.05);
    },
  },

  // Huge man in a bearskin, with a hammer.
  Player8: {
    size: 1.34,
    stance: 'hammer',
    mood: 'fierce',
    colors: [
      {
        skin: '#e8a878',
        hair: '#4a2c1c',
        main: '#9a5a2c',
        fur: '#c07a3c',
        light: '#f3d2a0',
        trim: '#39c06a',
        boot: '#5b3a24',
        stone: '#aab6cc',
        band: '#ffc22e',
      },
    ],
    build(figure) {
      head(figure);
      potHelmet(figure, 'fur', 'main', -20);
      ears(figure, 'fur', 'light');
      beard(figure, 'hair', 0.1);
      // Belt and skirt repeat this 1.2 as literals of their own. Changing the torso alone would
      // leave them sized for the old body.
      torso(figure, 'skin', 1.2);
      belt(figure, 'trim', 'band', 1.2);
      skirt(figure, 'fur', 1.2, 0.3);
      arms(figure, 'skin', 'main', 1.3);
      legs(figure, 'main', 'boot', 1.15);
      collar(figure, 'fur', 0.1, 0.2);
      shoulderPads(figure, 'fur', 1.25);
      hammer(figure, 'stone', 'band', 'boot', {}, 1.1);
    },
  },

  // White knight.
  Player9: {
    size: 1.26,
    stance: 'sword',
    mood: 'glowing',
    colors: [
      {
        skin: '#2a3350',
        hair: '#59d4ff',
        main: '#e9f1ff',
        dark: '#7f93bd',
        trim: '#ffc22e',
        cloth: '#2f6fff',
      },
      { blade: '#eaf6ff', guard: '#ffc22e', grip: '#2f6fff' },
    ],
    build(figure) {
      head(figure);
      torso(figure, 'dark', 1.05);
      skirt(figure, 'cloth', 1.08, 0.26);
      breastplate(figure, 'main', 1.08);
      emblem(figure, 'trim', STAR, [0, 0.7, 0.215]);
      // No second colour is wanted, but 1.08 is the fourth argument, so `undefined` fills the gap.
      belt(figure, 'trim', undefined, 1.08);
      arms(figure, 'dark', 'main', 1.1);
      legs(figure, 'dark', 'main', 1.1);
      shoulderPads(figure, 'main', 1.15, 'trim');
      closedHelmet(figure, 'main', 'trim');
      plume(figure, 'cloth', 1.1);
      towerShield(figure, 'main', 'cloth', 'trim', 1.1);
      // `slot: 1` picks the second entry of `colors`, the one with blade, guard and grip. Swapping
      // the two palettes would break this call and the body parts alike, since neither set has all
      // the names the other needs.
      sword(figure, 'blade', 'guard', 'grip', { slot: 1 }, 1.15, 1.4);
    },
  },
};
