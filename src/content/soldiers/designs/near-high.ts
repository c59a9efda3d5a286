/*
 * Holds the four highest-numbered close-combat designs, `Player10` to `Player13`, which the index
 * spreads into the common table after the middle group. Each pairs fixed data with a `build` that
 * adds parts to the figure it receives, naming colours by palette key. The last two come from one
 * function, `crystalKnight`, and differ in nothing but their palettes.
 */
import { arms, belt, legs, skirt, torso } from '../parts/body';
import { breastplate, cape, emblem, STAR, shoulderPads, wings } from '../parts/gear';
import { beard, crown } from '../parts/hair-and-hats';
import { head } from '../parts/head';
import { closedHelmet, comb, helmetWings, horns } from '../parts/helmets';
import { axe, trident } from '../parts/pole-arms';
import { greatSword } from '../parts/swords';
import type { Colors, Design } from './design';

/**
 * Takes two whole palettes, not single colours: `blade` is itself a set of colours that happens to
 * contain a key called 'blade'. Their order in the array matters, body first and sword second. The
 * function has to be declared above `NEAR_HIGH`, which calls it while the module loads.
 */
const crystalKnight = (colors: Colors, blade: Colors): Design => ({
  size: 1.34,
  stance: 'hammer',
  mood: 'glowing',
  colors: [colors, blade],
  // Reads neither argument; it works by key names alone, which is why one recipe serves both
  // knights. Every body palette passed in must therefore have main, dark, metal, trim and gem.
  build(figure) {
    head(figure);
    torso(figure, 'main', 1.08);
    skirt(figure, 'dark', 1.08);
    breastplate(figure, 'metal', 1.1);
    belt(figure, 'trim', 'gem', 1.1);
    arms(figure, 'main', 'metal', 1.1);
    legs(figure, 'dark', 'metal', 1.1);
    wings(figure, 'gem', 1.15);
    shoulderPads(figure, 'metal', 1.15, 'trim', 'gem');
    closedHelmet(figure, 'metal', 'trim');
    comb(figure, 'gem', 0.09, 0.05);
    helmetWings(figure, 'gem', 1.05);
    // `slot: 1` points at the second palette, counting from zero. 'blade', 'core', 'guard' and
    // 'grip' exist only there, so without it these names would be looked for among the body
    // colours.
    greatSword(figure, 'blade', 'core', 'guard', 'grip', { slot: 1 }, 1.05);
  },
});

export const NEAR_HIGH: Record<string, Design> = {
  // Sea lord with fins, scales and a trident.
  Player10: {
    size: 1.34,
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
      torso(figure, 'skin', 1.14);
      belt(figure, 'metal', 'coral', 1.14);
      skirt(figure, 'main', 1.14, 0.26);
      arms(figure, 'skin', 'metal', 1.2);
      legs(figure, 'dark', 'metal', 1.15);
      cape(figure, 'cape', 'dark', 0.66, 0.28);
      shoulderPads(figure, 'metal', 1.25, 'main', 'coral');
      crown(figure, 'metal', 'coral', 0.2);
      comb(figure, 'coral', 0.12, 0.05);
      // The empty options name no slot, and the colours 'metal' and 'main' are found in the single
      // palette. The stance is 'spear', which serves the trident too.
      trident(figure, 'metal', 'main', {}, 1.0);
    },
  },

  // Warlord in dark purple and gold, with a double axe.
  Player11: {
    size: 1.34,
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
      // The position is a literal of its own, not worked out from the breastplate's 1.14. If the
      // plate changes, look at the star again.
      emblem(figure, 'trim', STAR, [0, 0.7, 0.23], 1.2);
      belt(figure, 'trim', 'cape', 1.14);
      arms(figure, 'dark', 'trim', 1.2);
      legs(figure, 'dark', 'main', 1.15);
      cape(figure, 'cape', 'dark', 0.66, 0.28);
      shoulderPads(figure, 'main', 1.1, 'trim', 'horn');
      closedHelmet(figure, 'main', 'trim');
      horns(figure, 'horn', 1.2);
      // Here 'blade' is an ordinary key of the one palette, unlike the knights' sword colours, so
      // no slot is given.
      axe(figure, 'blade', 'trim', {}, 0.9, true);
    },
  },

  // Two crystal knights of the same shape: `Player12` is pink, `Player13` ice blue.
  Player12: crystalKnight(
    {
      skin: '#47305c',
      hair: '#ff9be8',
      main: '#f58fd0',
      dark: '#a04cb4',
      metal: '#ffbfe6',
      trim: '#ffc83a',
      gem: '#ff8fe0',
    },
    { blade: '#ffc4f0', core: '#ffffff', guard: '#ffc83a', grip: '#a04cb4' },
  ),
  Player13: crystalKnight(
    {
      skin: '#1c3a74',
      hair: '#8ff2ff',
      main: '#2f7fe8',
      dark: '#1c47a8',
      metal: '#7cc4f5',
      trim: '#f4fbff',
      gem: '#4fd8ff',
    },
    { blade: '#8fe6ff', core: '#ffffff', guard: '#f4fbff', grip: '#2458c0' },
  ),
};
