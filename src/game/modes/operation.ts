/** What a gate or a thing does to the number of whoever takes it. */
export enum GateSign {
  none = 0,
  plus = 1,
  minus = 2,
  times = 3,
  divide = 4,
}

export interface GateOperation {
  com: GateSign;
  value: number;
}

/** The first sign of this order that a text has decides. */
const SIGNS: readonly (readonly [string, GateSign])[] = [
  ['+', GateSign.plus],
  ['-', GateSign.minus],
  ['x', GateSign.times],
  ['/', GateSign.divide],
];

export const GATE_KINDS = SIGNS.length;

/** Reads "+5" or "x2"; a text without a sign does nothing, or what `unsigned` says. */
export function readOperation(text: string, unsigned = GateSign.none): GateOperation {
  const [sign, com] = SIGNS.find(([character]) => text.includes(character)) ?? ['', unsigned];
  const value = com === GateSign.none ? 0 : Number.parseInt(text.slice(text.indexOf(sign) + sign.length), 10);
  return { com, value };
}

/** Change of a crowd's size. A divide gate takes one part away: "/5" leaves four fifths. */
export function crowdChange({ com, value }: GateOperation, members: number): number {
  switch (com) {
    case GateSign.plus:
      return value;
    case GateSign.minus:
      return -value;
    case GateSign.times:
      return value * members - members;
    case GateSign.divide:
      return -Math.trunc(members / value) || 0;
    default:
      return 0;
  }
}
