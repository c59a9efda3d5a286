/*
 * Pairs the output path of a ground texture with a function that paints it, in one list for the
 * track and one for the war scenes. The rows hold functions, so a picture is drawn when its row's
 * function is called and not while this module loads. Most grounds are SVG text that passes
 * through `jpg` or `png`, while `water` computes its pixels itself.
 */
import { jpg, png } from '../../kit/picture';
import { colorOf } from '../painting/shade';
import type { PictureRow } from '../picture-row';
import { meadow } from './meadow';
import { candyFloor, type FloorColors, lawn, medallion } from './rooms';
import { water } from './water';

// Darker than in the game, where sunlight and the material of the water brighten these colours.
const sea = { deep: '#1f86c4', shallow: '#2f9fd2', light: '#8fd3e2' };
const white = { deep: '#b9dcf0', shallow: '#d5ecf8', light: '#ffffff' };
/**
 * `water` mixes colours arithmetically, so the hex strings have to become triples from 0 to 1
 * first: '#ffffff' becomes [1, 1, 1].
 */
const numbers = (colors: typeof sea) => ({
  deep: colorOf(colors.deep),
  shallow: colorOf(colors.shallow),
  light: colorOf(colors.light),
});

export const TRACK_GROUNDS: PictureRow[] = [
  ['runner/bg_land.jpg', () => jpg(meadow(), 80)],
  ['runner/Water_Caustic_1.jpg', () => water(512, numbers(sea))],
  [
    'runner/checker.jpg',
    () =>
      jpg(
        '<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128"><rect width="128" height="128" fill="#fff"/><path d="M0 0h64v64H0zM64 64h64v64H64z" fill="#24324d"/></svg>',
        90,
      ),
  ],
];

/**
 * `lawn` also uses `seed + 1`, for its dots. Keep the seeds of two floors more than 1 apart, or
 * the dots of one follow the same random sequence as the tufts of the other.
 */
const floor = (place: string, colors: FloorColors, seed: number): PictureRow => [
  `war/${place}.jpg`,
  () => jpg(lawn(colors, seed), 80),
];

export const WAR_GROUNDS: PictureRow[] = [
  floor('ground_grass', { light: '#a5dc7c', dark: '#97d270', tuft: '#74b950', dot: '#f7ffd8' }, 3),
  floor('ground_grass2', { light: '#f6d79a', dark: '#efcb88', tuft: '#d5a55c', dot: '#fff3d0' }, 13),
  floor('ground_grass3', { light: '#a3dcf2', dark: '#93d0ea', tuft: '#62b3d8', dot: '#ffffff' }, 23),
  floor('ground_grass4', { light: '#f9b49c', dark: '#f1a48c', tuft: '#d97f67', dot: '#ffe6d2' }, 43),
  ['war/env_bonus.jpg', () => jpg(candyFloor(), 84)],
  ['war/env_beachcity.png', () => png(medallion())],
  ['war/water1.jpg', () => water(256, numbers(white))],
];
