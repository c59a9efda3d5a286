/** Words that tell the kinds of price terms apart, wherever they stand in the term. */
export const CUR_KEY = '_cur';
export const CHIP_KEY = '_chip';
export const TASK_KEY = 'task';
export const ALWAYS_KEY = '_always';
const INIT_KEY = 'init';

/** Price keys that screens ask for; `None` is the key of a term that no rule knows. */
export const ItemConditionType = { Gold: 'gold_cur', Video: 'video_chip', None: '' } as const;

/** 0 not met, 1 can be taken now, 2 owned. */
export type ItemConditionState = 0 | 1 | 2;

type PriceKind = 'task' | 'currency' | 'always' | 'chips' | 'init' | 'unknown';

/** The first word that occurs decides. */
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

/** "diamond_cur=200" */
export function readTerm(text: string): PriceTerm {
  const [key, price] = text.split('=');
  const kind = KINDS.find(([word]) => text.includes(word))?.[1] ?? 'unknown';
  return { kind, key, price: Number(price) };
}

/** The value of the player that a price key names: "diamond" of "diamond_cur". */
export const pricePrefix = (key: string): string => key.split('_')[0];

/** Terms joined by "&" and "|", with these signs in order. */
export function splitPrice(text: string): { terms: string[]; operators: string[] } {
  return { terms: text.split(/[&|]/), operators: text.match(/[&|]/g) ?? [] };
}

/** Owned beats everything, also behind "&". */
export function combineStates(
  left: ItemConditionState,
  right: ItemConditionState,
  operator: string,
): ItemConditionState {
  if (left === 2 || right === 2) return 2;
  if (operator === '&') return left === 1 && right === 1 ? 1 : 0;
  return left === 1 || right === 1 ? 1 : 0;
}

/** All terms of a price: strictly from left to right, no operator binds closer. */
export function foldStates(
  states: readonly ItemConditionState[],
  operators: readonly string[],
): ItemConditionState {
  return states.slice(1).reduce((left, right, i) => combineStates(left, right, operators[i]), states[0] ?? 0);
}
