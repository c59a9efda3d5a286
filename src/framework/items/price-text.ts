/** Words in a price condition that tell its kind, such as "_cur" in "diamond_cur=200". */
export const CUR_KEY = '_cur';
export const CHIP_KEY = '_chip';
export const TASK_KEY = 'task';
export const ALWAYS_KEY = '_always';
const INIT_KEY = 'init';

/** Keys of price conditions (the part before "=") that screens look for; `None` for an unknown kind. */
export const ItemConditionType = { Gold: 'gold_cur', Video: 'video_chip', None: '' } as const;

/** 0 price not met, 1 price met, 2 item owned. */
export type ItemConditionState = 0 | 1 | 2;

type PriceKind = 'task' | 'currency' | 'always' | 'chips' | 'init' | 'unknown';

/** Kind of a condition by the word in its text; the first match counts. */
const KINDS: readonly (readonly [word: string, kind: PriceKind])[] = [
  [TASK_KEY, 'task'],
  [CUR_KEY, 'currency'],
  [ALWAYS_KEY, 'always'],
  [CHIP_KEY, 'chips'],
  [INIT_KEY, 'init'],
];

interface PriceTerm {
  kind: PriceKind;
  key: string;
  price: number;
}

/** Parses a price condition such as "diamond_cur=200". */
export function readTerm(text: string): PriceTerm {
  const [key, price] = text.split('=');
  const kind = KINDS.find(([word]) => text.includes(word))?.[1] ?? 'unknown';
  return { kind, key, price: Number(price) };
}

/** Name of the player's value in a price key: "diamond" in "diamond_cur". */
export const pricePrefix = (key: string): string => key.split('_')[0];

/** Splits a price into its conditions and the operators "&" and "|" between them. */
export function splitPrice(text: string): { terms: string[]; operators: string[] } {
  return { terms: text.split(/[&|]/), operators: text.match(/[&|]/g) ?? [] };
}

/** Combines the states of two conditions. If one is 2 (owned), so is the result, even for "&". */
export function combineStates(
  left: ItemConditionState,
  right: ItemConditionState,
  operator: string,
): ItemConditionState {
  if (left === 2 || right === 2) return 2;
  if (operator === '&') return left === 1 && right === 1 ? 1 : 0;
  return left === 1 || right === 1 ? 1 : 0;
}

/** Combines the states of all conditions from left to right; "&" and "|" have the same precedence. */
export function foldStates(
  states: readonly ItemConditionState[],
  operators: readonly string[],
): ItemConditionState {
  return states.slice(1).reduce((left, right, i) => combineStates(left, right, operators[i]), states[0] ?? 0);
}
