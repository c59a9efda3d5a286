import type { ComponentFile, PartFile, TransitionFile } from '../../../ui';
import { toAndFro } from './movements';
import { image, label } from './parts';
import { shared } from './shared';

/** Words in a dark field with something that shows what to do. */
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

/** The hand shows what to do. */
export const waving = (name: string, value: 'x' | 'y', way: number, seconds: number): TransitionFile => ({
  name,
  auto: true,
  steps: toAndFro([value], { part: 'hand', from: 0, to: way, seconds }),
});
