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

interface GateKind {
  /** One character. */
  sign: string;
  /** Shown in the colour of a loss. */
  isLoss: boolean;
  /** Change of a number, such as a crowd's size. */
  change(value: number, members: number): number;
}

const KINDS: Record<GateSign, GateKind> = {
  [GateSign.none]: { sign: '', isLoss: false, change: () => 0 },
  [GateSign.plus]: { sign: '+', isLoss: false, change: (value) => value },
  [GateSign.minus]: { sign: '-', isLoss: true, change: (value) => -value },
  [GateSign.times]: { sign: 'x', isLoss: false, change: (value, members) => value * members - members },
  // It takes one part away: "/5" leaves four fifths.
  [GateSign.divide]: {
    sign: '/',
    isLoss: true,
    change: (value, members) => -Math.trunc(members / value) || 0,
  },
};

/** All that are written with a sign. The first of this order that a text has decides. */
export const [, ...SIGNED] = Object.keys(KINDS).map(Number) as GateSign[];

/** Reads "+5" or "x2"; a text without a sign does nothing, or what `unsigned` says. */
export function readOperation(text: string, unsigned = GateSign.none): GateOperation {
  const com = SIGNED.find((kind) => text.includes(signOf(kind))) ?? unsigned;
  const value = com === GateSign.none ? 0 : Number.parseInt(text.slice(text.indexOf(signOf(com)) + 1), 10);
  return { com, value };
}

export const signOf = (com: GateSign): string => KINDS[com].sign;
export const isLoss = (com: GateSign): boolean => KINDS[com].isLoss;
export const crowdChange = ({ com, value }: GateOperation, members: number): number =>
  KINDS[com].change(value, members);
