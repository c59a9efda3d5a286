import type { ComponentFile, StepValue, TransitionFile, TransitionStep } from '../../../ui';
import { image } from './parts';

interface Swing {
  from: number;
  to: number;
  /** Time of one way. */
  seconds: number;
  /** Stands still for so long before it begins again. */
  rest?: number;
  /** Left out it is the component itself that moves. */
  part?: string;
}

/** There and back. x and y count from where the part stands. */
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

/** A part comes in from aside, after a while; it can be pressed on its way. */
export function arrival(part: string, value: 'x' | 'y', from: number, start: number): TransitionStep[] {
  return [
    { part, value, from, to: 0, start, duration: 0.35, ease: 'backOut' },
    { part, value: 'alpha', from: 0, to: 1, start, duration: 0.15 },
  ];
}

/** Parts that stand in their places fade in. */
export const appearance = (parts: string[]): TransitionStep[] =>
  parts.map((part) => ({ part, value: 'alpha', from: 0, to: 1, duration: 0.2 }));

export const scale: StepValue[] = ['scaleX', 'scaleY'];

/** A part grows from this size to its own. */
export const swelling = (part: string, from: number, duration: number): TransitionStep[] =>
  scale.map((value) => ({ part, value, from, to: 1, duration, ease: 'backOut' }));

/** A dialog whose class moves nothing: its paper grows while what lies below darkens. */
export const growth: TransitionFile = {
  name: 't0',
  auto: true,
  times: 1,
  steps: [{ part: 'cover', value: 'alpha', from: 0, to: 1, duration: 0.25 }, ...swelling('main', 0, 0.25)],
};

/** Makes a component breathe: this is what to press. */
export const inviting: TransitionFile = {
  name: 't0',
  auto: true,
  steps: toAndFro(scale, { from: 1, to: 1.05, seconds: 0.7 }),
};

/** A picture that moves by itself, in whatever size it is placed. */
export const movingPicture = (picture: string, side: number, steps: TransitionStep[]): ComponentFile => ({
  kind: 'component',
  width: side,
  height: side,
  solid: false,
  parts: [image('picture', picture, [0, 0, side, side], { pivot: [0.5, 0.5], pinX: 'both', pinY: 'both' })],
  transitions: [{ name: 't0', auto: true, steps }],
});

/** The same, there and back. */
export const swingingPicture = (picture: string, side: number, values: StepValue[], swing: Swing) =>
  movingPicture(picture, side, toAndFro(values, { ...swing, part: 'picture' }));
