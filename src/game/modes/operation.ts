/** Operation that a gate or an item applies to a number, such as the size of the crowd. */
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
  /** How the operation is written: "+", "-", "x" or "/"; empty for none. */
  sign: string;
  /** True if the operation makes the number smaller. A gate with such an operation has the colour of a loss. */
  isLoss: boolean;
  /** How much the operation adds to `members`, such as the size of the crowd. Negative for a loss. */
  change(value: number, members: number): number;
}

const KINDS: Record<GateSign, GateKind> = {
  [GateSign.none]: { sign: '', isLoss: false, change: () => 0 },
  [GateSign.plus]: { sign: '+', isLoss: false, change: (value) => value },
  [GateSign.minus]: { sign: '-', isLoss: true, change: (value) => -value },
  [GateSign.times]: { sign: 'x', isLoss: false, change: (value, members) => value * members - members },
  // Subtracts one part of `members`: "/5" leaves four fifths of the crowd, not one fifth.
  [GateSign.divide]: {
    sign: '/',
    isLoss: true,
    change: (value, members) => -Math.trunc(members / value) || 0,
  },
};

/** All operations except `none`, in the order in which `readOperation` looks for their signs. */
export const [, ...SIGNED] = Object.keys(KINDS).map(Number) as GateSign[];

/** Parses a text such as "+5" or "x2". A text without a sign gets the operation `unsigned`, by default none. */
export function readOperation(text: string, unsigned = GateSign.none): GateOperation {
  const com = SIGNED.find((kind) => text.includes(signOf(kind))) ?? unsigned;
  const value = com === GateSign.none ? 0 : Number.parseInt(text.slice(text.indexOf(signOf(com)) + 1), 10);
  return { com, value };
}

export const signOf = (com: GateSign): string => KINDS[com].sign;
export const isLoss = (com: GateSign): boolean => KINDS[com].isLoss;
export const crowdChange = ({ com, value }: GateOperation, members: number): number =>
  KINDS[com].change(value, members);
