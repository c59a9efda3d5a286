interface Prize {
  amount: number;
  kind: 'gold' | 'diamond';
  /** Pictures of the wheel's package: the prize and its number. */
  picture: string;
  text: string;
}

const gold = (slot: number): Prize => ({
  amount: slot * 1000,
  kind: 'gold',
  picture: `t${slot}`,
  text: `x${slot}000`,
});

/** By slot, the best one last. */
export const PRIZES: readonly Prize[] = [1, 2, 3, 4, 5, 6].map(gold);
