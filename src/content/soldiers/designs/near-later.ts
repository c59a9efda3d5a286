/*
 * Defines eight close-combat soldiers, `Player6` to `Player13`, as palettes with a recipe that
 * puts parts on a figure. Colours travel as names: a `build` passes 'metal' or 'trim', and the
 * entry's palette says what that is. Most entries keep everything in one palette, while the
 * swordsmen carry a second one just for the weapon. The same model names also occur in
 * `NEAR_MIDDLE` and `NEAR_HIGH` with their own copies of the data, so an edit here does not carry
 * over to those.
 */
import { axe, greatSword, hammer, spear, sword, trident } from '../parts/blades';
import { arms, belt, head, legs, skirt, torso } from '../parts/body';
import { breastplate, cape, collar, emblem, knob, STAR, shoulderPads, towerShield } from '../parts/gear';
import {
  beard,
  closedHelmet,
  comb,
  crown,
  ears,
  hair,
  headband,
  helmetWings,
  horns,
  plume,
  potHelmet,
  tail,
} from '../parts/headgear';
import type { Colors, Design } from './design';

/**
 * Makes a fresh design, with its own `colors` array, for each call, so the two knights share shape
 * but no palette. The index of each palette is part of the contract: the body is 0 and the sword
 * is 1. It is not exported, so the function of the same name in another module cannot clash with
 * it.
 */
const crystalKnight = (colors: Colors, blade: Colors): Design => ({
  size: 1.42,
  stance: 'hammer',
  mood: 'glowing',
  colors: [colors, blade],
  build(figure) {
    head(figure);
    torso(figure, 'main', 1.08);
    skirt(figure, 'dark', 1.08);
    breastplate(figure, 'metal', 1.1);
    belt(figure, 'trim', 'gem', 1.1);
    arms(figure, 'main', 'metal', 1.1);
    legs(figure, 'dark', 'metal', 1.1);
    // Needs a `cape` key in the body palette. Both callers supply one, '#ff5fb0' and '#2f7dff',
    // and a third knight would have to do the same.
    cape(figure, 'cape', 'dark', 0.62, 0.27);
    shoulderPads(figure, 'metal', 1.2, 'trim', 'gem');
    closedHelmet(figure, 'metal', 'trim');
    helmetWings(figure, 'gem', 1.15);
    // The four names belong to the second palette, reached by `slot: 1`. The stance for this sword
    // is 'hammer', not 'sword', so do not infer the stance from the weapon.
    greatSword(figure, 'blade', 'core', 'guard', 'grip', { slot: 1 }, 1.05);
  },
});

/**
 * Spreading this record into one table with another that has the same keys replaces whole designs:
 * the later spread wins and nothing is merged field by field.
 */
export const NEAR_LATER: Record<string, Design> = {
  // Spear, tall shield and a high comb.
  Player6: {
    size: 1.13,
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
      torso(figure, 'leather');
      skirt(figure, 'field');
      breastplate(figure, 'metal');
      belt(figure, 'leather', 'trim');
      arms(figure, 'skin', 'metal');
      legs(figure, 'skin', 'metal');
      closedHelmet(figure, 'metal', 'main');
      // The first 'comb' is the function and the quoted one a palette key. That blue returns on
      // the spear below, so crest and weapon change together.
      comb(figure, 'comb', 0.24, 0.07);
      shoulderPads(figure, 'metal', 0.9);
      // 'field' is used for the skirt as well as the shield, which keeps the two matched.
      towerShield(figure, 'metal', 'field', 'trim', 1);
      spear(figure, 'trim', 'comb', 'leather', {}, 0.95);
    },
  },

  // A lean lancer in pink with a long tail of hair.
  Player7: {
    size: 1.3,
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
      // Uses 'hair', like the call before it, so the tail cannot drift from the rest of the hair
      // in colour. The knob that follows has its own fixed position and must be moved by hand if
      // the tail moves.
      tail(figure, 'hair', [0, 0.28, -0.12], [0, 0.12, -0.72], 0.11);
      knob(figure, 'metal', [0, 1.53, -0.14], 0.07, 'Head');
      headband(figure, 'main', 0.13);
      torso(figure, 'main');
      skirt(figure, 'trim', 1.05, 0.26);
      belt(figure, 'metal', 'main');
      arms(figure, 'trim', 'main');
      legs(figure, 'dark', 'boot');
      shoulderPads(figure, 'main', 1.15, 'metal');
      cape(figure, 'main', 'dark', 0.6, 0.2);
      // All three colours come from the one palette, with 'blade' beside the body colours, so the
      // options stay empty.
      spear(figure, 'blade', 'metal', 'dark', {}, 1.05);
    },
  },

  // A bear of a man, in its skin, with a hammer.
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
      // 'fur' runs through the helmet, ears, skirt, collar and shoulders; that repetition makes
      // them look like a single hide. 'light' appears just in the ears.
      potHelmet(figure, 'fur', 'main', -20);
      ears(figure, 'fur', 'light');
      beard(figure, 'hair', 0.1);
      // Torso, belt and skirt share 1.2, while the arms get 1.3 and the legs 1.15. Those
      // differences give him his heavy upper body, so adjust the first three as a set.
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

  // The white knight.
  Player9: {
    size: 1.34,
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
      // Placed by literal coordinates in front of a 1.08 breastplate; `Player11` has a 1.14 plate
      // and uses 0.23 as the last number instead of 0.215. Nothing links the values, so change
      // them together.
      emblem(figure, 'trim', STAR, [0, 0.7, 0.215]);
      belt(figure, 'trim', undefined, 1.08);
      arms(figure, 'dark', 'main', 1.1);
      legs(figure, 'dark', 'main', 1.1);
      shoulderPads(figure, 'main', 1.15, 'trim');
      closedHelmet(figure, 'main', 'trim');
      plume(figure, 'cloth', 1.1);
      towerShield(figure, 'main', 'cloth', 'trim', 1.1);
      // 'blade', 'guard' and 'grip' are missing from the first palette, hence `slot: 1`. The guard
      // repeats the value of `trim` and the grip that of `cloth`, but as separate literals:
      // recolouring the armour leaves the sword as it was.
      sword(figure, 'blade', 'guard', 'grip', { slot: 1 }, 1.15, 1.4);
    },
  },

  // Lord of the sea: fins, scales, a trident.
  Player10: {
    size: 1.42,
    stance: 'spear',
    mood: 'fierce',
    colors: [
      {
        skin: '#57dccb',
        hair: '#0b6f7e',
        main: '#10a5b8',
        dark: '#0b5f86',
        trim: '#ffe08a',
        coral: '#ff7a4f',
        cape: '#1d6fe0',
        metal: '#ffc83a',
      },
    ],
    build(figure) {
      head(figure);
      beard(figure, 'trim', 0.14);
      // The torso and arms take 'skin', so the chest is bare and follows the face if the skin
      // colour changes.
      torso(figure, 'skin', 1.14);
      belt(figure, 'metal', 'coral', 1.14);
      skirt(figure, 'main', 1.14, 0.26);
      arms(figure, 'skin', 'metal', 1.2);
      legs(figure, 'dark', 'metal', 1.15);
      cape(figure, 'cape', 'dark', 0.66, 0.28);
      shoulderPads(figure, 'metal', 1.25, 'main', 'coral');
      crown(figure, 'metal', 'coral', 0.2);
      comb(figure, 'coral', 0.12, 0.05);
      trident(figure, 'metal', 'main', {}, 1.0);
    },
  },

  // A warlord in night and gold with a double axe.
  Player11: {
    size: 1.42,
    stance: 'hammer',
    mood: 'glowing',
    colors: [
      {
        skin: '#2b2450',
        hair: '#ffd23c',
        main: '#4a3a9a',
        dark: '#2d2466',
        trim: '#ffc22e',
        cape: '#8a3cf0',
        horn: '#ffe9b0',
        blade: '#dfe6ff',
      },
    ],
    build(figure) {
      head(figure);
      torso(figure, 'dark', 1.14);
      skirt(figure, 'main', 1.14, 0.28);
      breastplate(figure, 'main', 1.14);
      emblem(figure, 'trim', STAR, [0, 0.7, 0.23], 1.2);
      belt(figure, 'trim', 'cape', 1.14);
      arms(figure, 'dark', 'trim', 1.2);
      legs(figure, 'dark', 'main', 1.15);
      cape(figure, 'cape', 'dark', 0.66, 0.28);
      // Horn-coloured parts sit on the shoulders as well as the helmet, both fed by the one 'horn'
      // key.
      shoulderPads(figure, 'main', 1.3, 'trim', 'horn');
      closedHelmet(figure, 'main', 'trim');
      horns(figure, 'horn', 1.35);
      // The closing `true` can be reached only by writing out the empty options and the 1.1 before
      // it, since arguments go by position.
      axe(figure, 'blade', 'trim', {}, 1.1, true);
    },
  },

  // Knights of crystal: rose and glass, then the same in ice.
  Player12: crystalKnight(
    {
      skin: '#47305c',
      hair: '#ff9be8',
      main: '#f58fd0',
      dark: '#a04cb4',
      metal: '#fff0fa',
      trim: '#ffc83a',
      cape: '#ff5fb0',
      gem: '#ff8fe0',
    },
    { blade: '#ffc4f0', core: '#ffffff', guard: '#ffc83a', grip: '#a04cb4' },
  ),
  Player13: crystalKnight(
    {
      skin: '#1c3a74',
      hair: '#8ff2ff',
      main: '#3f9dff',
      dark: '#2458c0',
      metal: '#c9efff',
      trim: '#f4fbff',
      cape: '#2f7dff',
      gem: '#7fe9ff',
    },
    { blade: '#8fe6ff', core: '#ffffff', guard: '#f4fbff', grip: '#2458c0' },
  ),
};
