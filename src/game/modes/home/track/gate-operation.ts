/** What a gate does to the crowd. */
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

/** Reads "+5" or "x2"; a text without a sign does nothing. */
export function readOperation(text: string): GateOperation {
  const [sign, com] = SIGNS.find(([character]) => text.includes(character)) ?? [null, GateSign.none];
  const value = sign === null ? 0 : Number.parseInt(text.slice(text.indexOf(sign) + 1), 10);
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

/** Distance between the middles of sign and digits. */
const STEP = 0.8;

/** The digits of a gate's number, and where sign and digits stand: centred, read from the player's left, which is +x. */
export function gateDigits(value: number): { digits: number[]; places: number[] } {
  const digits = [...String(value)].map(Number);
  const places = [0, ...digits].map((_, i) => (digits.length / 2 - i) * STEP);
  return { digits, places };
}
