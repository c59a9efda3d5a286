import type { ComponentFile, PartFile, TransitionFile } from '../../../ui';
import { toAndFro } from './movements';
import { image, label } from './parts';
import { shared } from './shared';

/** Hint for the player: text on a dark field, with an animated picture that shows what to do. */
export const hint = (
  width: number,
  words: string,
  pictures: PartFile[],
  movement: TransitionFile,
): ComponentFile => ({
  kind: 'component',
  width,
  height: 150,
  solid: false,
  parts: [
    image('field', shared.capsule, [width / 2 - 130, 92, 260, 56]),
    label('words', words, [width / 2 - 120, 94, 240, 52], 34),
    ...pictures,
  ],
  transitions: [movement],
});

/** Moves the hint's hand back and forth. */
export const waving = (name: string, value: 'x' | 'y', way: number, seconds: number): TransitionFile => ({
  name,
  auto: true,
  steps: toAndFro([value], { part: 'hand', from: 0, to: way, seconds }),
});

/** Moves the hint's hand in one direction, as in a swipe, then fades it out and starts again. */
export const swiping = (name: string, value: 'x' | 'y', way: number, seconds: number): TransitionFile => ({
  name,
  auto: true,
  steps: [
    { part: 'hand', value, from: 0, to: way, duration: seconds, ease: 'sineInOut' },
    { part: 'hand', value: 'alpha', from: 1, to: 1, duration: seconds },
    { part: 'hand', value: 'alpha', from: 1, to: 0, start: seconds, duration: 0.25 },
    { part: 'hand', value: 'alpha', from: 0, to: 0, start: seconds + 0.25, duration: 0.35 },
  ],
});
