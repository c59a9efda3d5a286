/*
 * Composes pictures of gold prizes from copies of one coin drawing, and turns amounts into
 * lettering. The list of pictures is built while the module loads: each entry is first a string of
 * SVG shapes, then gets a common size of 120 × 110. Its order carries the meaning, since a later
 * entry stands for a greater prize.
 */
import {
  ball,
  type Drawing,
  disc,
  drawing,
  fade,
  glow,
  INK,
  inked,
  lettering,
  path,
  place,
  starPath,
} from './drawing';
import { coin } from './treasure';

/**
 * Position of the coin's top left corner, not of its centre.
 */
type Spot = [x: number, y: number, scale: number];

/**
 * Later spots overlap earlier ones.
 */
const coins = (...spots: Spot[]) => spots.map(([x, y, scale]) => place(coin, x, y, scale)).join('');

/**
 * Must be defined before `amounts`, whose initialisation already calls it through `openChest`.
 */
const sparkle = (x: number, y: number, size: number) => path(starPath(x, y, 4, size, size * 0.28), '#ffffff');

/** Pictures for gold prizes of growing value, from one coin to an overflowing chest. */
export const amounts: Drawing[] = [
  coins([24, 19, 1.12]),
  coins([8, 26, 1], [48, 14, 1.1]),
  coins([28, 4, 0.95], [4, 40, 1], [50, 38, 1.06]),
  coins([4, 12, 0.85], [62, 10, 0.85], [32, 0, 0.95], [0, 48, 0.92], [62, 48, 0.92], [28, 36, 1.08]),
  sack(),
  openChest(),
].map((shapes) => drawing(120, 110, shapes));

function sack(): string {
  // The first coins lie behind the sack; the last one is painted on its front.
  return [
    coins([4, 56, 0.7], [72, 58, 0.7]),
    inked('M44 30Q10 56 20 86Q26 102 60 102Q94 102 100 86Q110 56 76 30Z', fade('#d99a5a', '#a8622a'), 5),
    inked('M42 26Q36 8 48 12Q60 2 72 12Q84 8 78 26Q60 34 42 26Z', fade('#e8b074', '#c47c3c'), 5),
    path('M42 29Q60 37 78 29', 'none', 'stroke="#ff4d4d" stroke-width="8" stroke-linecap="round"'),
    path('M30 62Q32 50 42 42', 'none', 'stroke="#ffffff70" stroke-width="7" stroke-linecap="round"'),
    place(coin, 39, 47, 0.7),
  ].join('');
}

function openChest(): string {
  // The chest's front follows the coins and hides whatever reaches below y 48, so they seem to lie
  // inside.
  return [
    disc(60, 44, 44, glow('#fff6a8', '#ffe27a80', '#ffe27a00')),
    inked('M14 44L22 14Q60 0 98 14L106 44Z', fade('#e87b22', '#b4560a'), 5),
    path('M24 40L30 20Q60 10 90 20L96 40Z', '#7a3606'),
    coins([10, 22, 0.62], [70, 22, 0.62], [26, 10, 0.66], [54, 8, 0.66], [40, 20, 0.72]),
    inked('M10 48H110V94Q110 104 100 104H20Q10 104 10 94Z', fade('#ffb25a', '#d9701a'), 5),
    path('M24 48H38V104H24ZM82 48H96V104H82Z', '#ffc52e'),
    path('M10 48H110V58H10Z', '#ffd75e'),
    disc(60, 64, 13, INK),
    disc(60, 64, 9, ball('#fff0a0', '#ffc52e')),
    sparkle(18, 14, 10),
    sparkle(104, 24, 8),
  ].join('');
}

/** Number on a slot of the prize wheel. */
export const amountText = (amount: number): Drawing =>
  drawing(
    132,
    44,
    lettering(String(amount), 66, 36, { size: 42, fill: fade('#ffffff', '#fff3b0'), line: 5, depth: 3 }),
  );
