import { Random } from '../numbers/random';
import { PropEntry } from './equip-record';

/** First part of a formula "table:grow_weapon", which looks the level up in a table. */
const TABLE_PREFIX = 'table';
/** First part of a formula "js:name", which asks a function of the game. */
const FUNCTION_PREFIX = 'js';
/** Property of a rule that takes over those of another item. */
const INHERIT_KEY = 'inherit';
/** A mode with both asks the formulas. */
const FORMULA_MARKERS = ['f1', 'f2'];

/** Value by level. */
export type Growth = readonly { in: number; out: number }[];
export type Formula = (level: number) => number;

/** Where the rules find what they refer to. */
export interface SpecSource {
  specsOf(itemId: number): readonly Partial<PropEntry>[];
  growth(table: string): Growth | undefined;
  formulas: readonly Formula[];
}

/** The rules of an item: those of its parents, replaced by its own where both have one for a property. */
export function collectSpecs(source: SpecSource, itemId: number, seen = new Set<number>()): PropEntry[] {
  if (seen.has(itemId)) return [];
  seen.add(itemId);
  const own = source.specsOf(itemId);
  const found = own
    .filter(({ k }) => k === INHERIT_KEY)
    .flatMap(({ u }) => collectSpecs(source, Number(u), seen));
  for (const spec of own) {
    if (spec.k === INHERIT_KEY) continue;
    const place = found.findIndex(({ k }) => k === spec.k);
    found.splice(place < 0 ? found.length : place, 1, PropEntry.from(spec));
  }
  return found;
}

/** The property that a rule gives at a level; without a value where its formulas give none. */
export function evaluateSpec(source: SpecSource, spec: PropEntry, level: number): PropEntry {
  const { k, main, m, f1, f2 } = spec;
  const entry = PropEntry.from({ k, main });
  const value = m
    ? FORMULA_MARKERS.every((marker) => m.includes(marker))
      ? (lookUp(source, f1, level) ?? (f1 ? lookUp(source, f2, level) : undefined))
      : undefined
    : Random.int(spec.u ?? 0, spec.d ?? 0);
  if (value !== undefined) entry.v = value;
  return entry;
}

export function lookUp(source: SpecSource, formula: string | undefined, level: number): number | undefined {
  const [kind, name] = (formula ?? '').split(':');
  if (kind === TABLE_PREFIX) return source.growth(name)?.find((row) => row.in === level)?.out;
  if (kind === FUNCTION_PREFIX) return source.formulas.find((formula) => formula.name === name)?.(level);
  return undefined;
}

export const mainIndex = (specs: readonly PropEntry[]): number => specs.findIndex(({ main }) => main);

/**
 * Draws so many properties out of the rules of both lists, the same one more than once, too; never the main ones.
 * Each goes to the list that its rule comes from.
 */
export function drawProps(
  source: SpecSource,
  level: number,
  count: number,
  lists: readonly { specs: readonly PropEntry[]; main: number; out: PropEntry[] }[],
): void {
  const rules = lists.flatMap(({ specs, main, out }) =>
    specs.filter((_, i) => i !== main).map((spec) => ({ spec, out })),
  );
  for (let left = rules.length > 0 ? count : 0; left > 0; left--) {
    const { spec, out } = rules[Random.int(rules.length - 1, 0)];
    out.push(evaluateSpec(source, spec, level));
  }
}
