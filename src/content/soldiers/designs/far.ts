/*
 * Describes thirteen ranged soldiers, each as a little data plus a recipe. An entry in `FAR` holds
 * a size, a stance, a mood and a palette, and its `build` dresses the figure it is handed by
 * calling part functions one after another. The parts are given colour names such as 'main' or
 * 'tip', which are keys of the entry's own palette, so recolouring happens in `colors` and
 * reshaping in `build`. No `build` returns a value, so what it makes has to end up in the figure.
 * Every recipe starts with the head and ends with the weapon.
 */
import { arms, belt, head, legs, skirt, torso } from '../parts/body';
import { breastplate, cape, collar, knob, quiver, shoulderPads, tank } from '../parts/gear';
import {
  crown,
  ears,
  hair,
  headband,
  helmetWings,
  hood,
  horns,
  plume,
  potHelmet,
  tail,
  visor,
  wizardHat,
} from '../parts/headgear';
import { bomb, bow, cannon, crossbow, gun, slingshot, staff } from '../parts/shooters';
import type { Design } from './design';

/** Shots are green, yellow or orange; what a soldier shoots with wears that colour. */
const GREEN = '#6cff5a';
/**
 * Besides being a shot colour, this is the hair of `PlayerRange_8` and `PlayerRange_11`, so a new
 * value changes their hair along with their weapons.
 */
const YELLOW = '#ffe04a';
/**
 * The three colours take turns by the number in the model name: divided by three, remainder 1 is
 * green, 2 is yellow and 0 is orange. `PlayerRange_13` is 4 × 3 + 1, hence green; `PlayerRange_12`
 * divides evenly, hence orange. Nothing computes this, so a new entry needs its `tip` picked by
 * hand.
 */
const ORANGE = '#ff8a2a';

/**
 * Nine entries take this through the shorthand `skin`. Numbers 8, 9, 10 and 11 set their own, and
 * a change here does not reach them.
 */
const skin = '#ffcfa6';
/**
 * Hair of numbers 1, 3, 4 and 6. Like the other constants it must stay above `FAR`: the palettes
 * are evaluated as the module loads, and reading a `const` before its declaration throws.
 */
const brown = '#7a4526';

/**
 * The keys are plain strings to the compiler, so a misspelt model name in a lookup still compiles
 * and gives undefined at run time.
 */
export const FAR: Record<string, Design> = {
  // An archer of the woods.
  PlayerRange_1: {
    size: 1,
    stance: 'bow',
    mood: 'happy',
    colors: [
      {
        skin,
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
      // The quiver takes the same 'tip' as the bow below, so both follow the shot colour when it
      // changes.
      quiver(figure, 'leather', 'tip');
      bow(figure, 'leather', 'tip', 'trim');
    },
  },
  // A rascal with a slingshot.
  PlayerRange_2: {
    size: 1,
    stance: 'bow',
    mood: 'happy',
    colors: [
      {
        skin,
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
      // Same 'main' as the headband above, so the two are recoloured together. Their positions are
      // separate literals, though, and moving one leaves the other where it is.
      tail(figure, 'main', [0.04, 0.14, -0.3], [0.12, 0.02, -0.56], 0.05);
      torso(figure, 'main');
      belt(figure, 'wood', 'trim');
      arms(figure, 'main', 'trim');
      legs(figure, 'dark', 'boot');
      // Stance and weapon are set apart from each other: a slingshot goes with the 'bow' stance
      // here. It also borrows 'boot', so new boots mean a partly new slingshot.
      slingshot(figure, 'wood', 'boot', 'tip', 1.1);
    },
  },
  // Throws bombs, smells of smoke.
  PlayerRange_3: {
    size: 1,
    stance: 'staff',
    mood: 'fierce',
    colors: [
      {
        skin,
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
      torso(figure, 'main');
      belt(figure, 'dark', 'tip');
      arms(figure, 'trim', 'dark');
      legs(figure, 'dark', 'boot');
      collar(figure, 'trim', 0.05);
      // 'Pelvis' is not a palette key like 'bomb'; it names the piece of the figure this knob
      // belongs to. The two knobs differ in place and size, 0.08 against 0.07, so they are no
      // mirrored pair.
      knob(figure, 'bomb', [-0.2, 0.5, 0.16], 0.08, 'Pelvis');
      knob(figure, 'bomb', [-0.06, 0.49, 0.235], 0.07, 'Pelvis');
      // The function `bomb` and the colour 'bomb' merely share a word. Renaming the palette key
      // means changing the string here and in both knobs, not the import.
      bomb(figure, 'bomb', 'metal', 'tip', 1.05);
    },
  },
  // A guard with a crossbow.
  PlayerRange_4: {
    size: 1,
    stance: 'gun',
    mood: 'brave',
    colors: [
      {
        skin,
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
      potHelmet(figure, 'metal', 'main');
      // Plume, belt, quiver and crossbow all draw on 'tip', which spreads the shot colour over the
      // whole guard.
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
  // A pirate captain with a blunderbuss.
  PlayerRange_5: {
    size: 1,
    stance: 'gun',
    mood: 'fierce',
    colors: [
      {
        skin,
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
      // The skirt repeats the torso's 'main', so the two read as one garment. The 1.05 has to be
      // written out because arguments go by position and 0.24 comes after it.
      skirt(figure, 'main', 1.05, 0.24);
      belt(figure, 'wood', 'trim');
      arms(figure, 'main', 'cloth');
      legs(figure, 'cloth', 'boot');
      shoulderPads(figure, 'trim', 0.85);
      gun(figure, 'wood', 'trim', 'tip', 1.1, 0.95);
    },
  },
  // Carries a cannon on the shoulder.
  PlayerRange_6: {
    size: 1,
    stance: 'cannon',
    mood: 'brave',
    colors: [
      {
        skin,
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
      visor(figure, 'metal', 0.05, 0.07);
      torso(figure, 'main', 1.08);
      // Carries the same 1.08 as the torso. The two are separate literals, so a change to one
      // should be made to the other as well.
      belt(figure, 'dark', 'ring', 1.08);
      arms(figure, 'trim', 'dark', 1.1);
      legs(figure, 'dark', 'boot');
      collar(figure, 'ring', 0.055);
      cannon(figure, 'metal', 'ring', 'tip', 1);
    },
  },
  // A young wizard.
  PlayerRange_7: {
    size: 1,
    stance: 'staff',
    mood: 'happy',
    colors: [
      {
        skin,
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
    size: 1,
    stance: 'gun',
    mood: 'glowing',
    colors: [
      { skin: '#2a3350', hair: YELLOW, main: '#e9eef8', dark: '#5a6488', trim: '#ffb81c', tip: YELLOW },
    ],
    // This palette has no 'metal' and no 'boot'. Armour and lower legs use 'main' instead, and a
    // call copied from another soldier must have its colour names checked against the six keys
    // here.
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
  // Master of fire.
  PlayerRange_9: {
    size: 1,
    stance: 'staff',
    mood: 'fierce',
    colors: [
      {
        skin: '#f0a878',
        hair: '#ffb52e',
        main: '#c8322f',
        dark: '#6a1f3a',
        trim: '#ffb52e',
        wood: '#5a2f2a',
        boot: '#4a2434',
        tip: ORANGE,
      },
    ],
    build(figure) {
      head(figure);
      hair(figure, 'hair', true);
      // Plume and staff share 'tip', so the head burns in the colour of the shots. The hair has
      // its own literal, equal to 'trim' today but not tied to it.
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
  // A visitor from another star.
  PlayerRange_10: {
    size: 1,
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
      // The two knobs are mirror images: only the sign of the first coordinate differs, 0.13 and
      // -0.13. Edit both lines together or the pair goes lopsided.
      knob(figure, 'tip', [0.13, 1.62, 0.02], 0.05, 'Crest');
      knob(figure, 'tip', [-0.13, 1.62, 0.02], 0.05, 'Crest');
      torso(figure, 'main', 1.05);
      breastplate(figure, 'metal', 1.05);
      // `undefined` holds the place of the second colour, so that 1.08 arrives as the fourth
      // argument. Dropping it would pass the number where a colour name belongs.
      belt(figure, 'tip', undefined, 1.08);
      arms(figure, 'main', 'metal', 1.05);
      legs(figure, 'dark', 'metal', 1.05);
      collar(figure, 'metal', 0.075, 0.19);
      shoulderPads(figure, 'metal', 1.1, 'tip');
      tank(figure, 'metal', 'tip');
      gun(figure, 'metal', 'main', 'tip', 1.35, 1.05);
    },
  },
  // Calls down lightning.
  PlayerRange_11: {
    size: 1,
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
      // Chest, arms, legs, shoulders and staff all name 'metal', so that one palette value sets
      // the bright parts against the blue cloth.
      breastplate(figure, 'metal');
      belt(figure, 'trim', 'tip');
      arms(figure, 'main', 'metal', 1.05);
      legs(figure, 'dark', 'metal');
      cape(figure, 'trim', 'dark', 0.64, 0.26);
      shoulderPads(figure, 'metal', 1.15, 'trim', 'tip');
      staff(figure, 'metal', 'trim', 'tip', 1.15);
    },
  },
  // Rider of dragons, with a dragon's mouth for a cannon.
  PlayerRange_12: {
    size: 1,
    stance: 'cannon',
    mood: 'fierce',
    colors: [
      {
        skin,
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
      // 'horn' colours these pads as well as the horns on the helmet, so changing it touches both.
      shoulderPads(figure, 'metal', 1.2, 'trim', 'horn');
      cannon(figure, 'metal', 'trim', 'tip', 1.08);
    },
  },
  // Archmage of the green flame.
  PlayerRange_13: {
    size: 1,
    stance: 'staff',
    mood: 'calm',
    colors: [
      {
        skin,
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
      // The staff reuses 'cape', as do the shoulder pads, while 'tip' stays apart from 'gem'. Both
      // are greens, but only 'tip' follows the shared shot colour.
      staff(figure, 'trim', 'cape', 'tip', 1.22);
    },
  },
};
