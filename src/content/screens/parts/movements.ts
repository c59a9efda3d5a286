import type { ComponentFile, StepValue, TransitionFile, TransitionStep } from '../../../ui';
import { image } from './parts';

interface Swing {
  from: number;
  to: number;
  /** Duration of the movement in one direction. */
  seconds: number;
  /** Pause in seconds before the movement starts again. */
  rest?: number;
  /** Name of the part that moves. By default, the whole component moves. */
  part?: string;
}

/** Changes values from `from` to `to` and back. x and y are relative to the part's position. */
export function toAndFro(
  values: StepValue[],
  { from, to, seconds, rest = 0, part }: Swing,
): TransitionStep[] {
  const way = { part, duration: seconds, ease: 'sineInOut' } as const;
  return values.flatMap((value): TransitionStep[] => [
    { ...way, value, from, to },
    { ...way, value, from: to, to: from, start: seconds },
    ...(rest > 0 ? [{ part, value, from, to: from, start: seconds * 2, duration: rest }] : []),
  ]);
}

/** Slides a part in from the side and fades it in, after `start` seconds. It can be pressed while it moves. */
export function arrival(part: string, value: 'x' | 'y', from: number, start: number): TransitionStep[] {
  return [
    { part, value, from, to: 0, start, duration: 0.35, ease: 'backOut' },
    { part, value: 'alpha', from: 0, to: 1, start, duration: 0.15 },
  ];
}

/** Fades parts in without moving them. */
export const appearance = (parts: string[]): TransitionStep[] =>
  parts.map((part) => ({ part, value: 'alpha', from: 0, to: 1, duration: 0.2 }));

export const scale: StepValue[] = ['scaleX', 'scaleY'];

/** Scales a part up from the factor `from` to its full size. */
export const swelling = (part: string, from: number, duration: number): TransitionStep[] =>
  scale.map((value) => ({ part, value, from, to: 1, duration, ease: 'backOut' }));

/** Opening animation for dialogs whose code has none: the paper grows while the screen behind it darkens. */
export const growth: TransitionFile = {
  name: 't0',
  auto: true,
  times: 1,
  steps: [{ part: 'cover', value: 'alpha', from: 0, to: 1, duration: 0.25 }, ...swelling('main', 0, 0.25)],
};

/** Makes a component pulse, to invite the player to press it. */
export const inviting: TransitionFile = {
  name: 't0',
  auto: true,
  steps: toAndFro(scale, { from: 1, to: 1.05, seconds: 0.7 }),
};

/** Component with an animated picture that adapts to the component's size. */
export const movingPicture = (picture: string, side: number, steps: TransitionStep[]): ComponentFile => ({
  kind: 'component',
  width: side,
  height: side,
  solid: false,
  parts: [image('picture', picture, [0, 0, side, side], { pivot: [0.5, 0.5], pinX: 'both', pinY: 'both' })],
  transitions: [{ name: 't0', auto: true, steps }],
});

/** Component with a picture that moves back and forth. */
export const swingingPicture = (picture: string, side: number, values: StepValue[], swing: Swing) =>
  movingPicture(picture, side, toAndFro(values, { ...swing, part: 'picture' }));
