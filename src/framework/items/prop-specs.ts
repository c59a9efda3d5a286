import { Random } from '../numbers/random';
import { PropEntry } from './equip-record';

/** Prefix of a formula such as "table:grow_weapon", which reads the value for a level from a table. */
const TABLE_PREFIX = 'table';
/** Prefix of a formula such as "js:name", which calls a function of the game. */
const FUNCTION_PREFIX = 'js';
/** Name of a rule that inherits all rules of another item. */
const INHERIT_KEY = 'inherit';
/** A rule computes its value by formulas if its mode (`m`) contains both words. */
const FORMULA_MARKERS = ['f1', 'f2'];

/** Table of values: `in` is the level, `out` the value. */
export type Growth = readonly { in: number; out: number }[];
export type Formula = (level: number) => number;

/** What a rule can refer to: the rules of other items, tables of values, and functions. */
export interface SpecSource {
  specsOf(itemId: number): readonly Partial<PropEntry>[];
  growth(table: string): Growth | undefined;
  formulas: readonly Formula[];
}

/** All rules of an item. Its own rules replace inherited ones for the same property. */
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

/** Creates the property that a rule describes, with its value for a level, if the rule's formulas give one. */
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
 * Creates `count` random properties from the rules of all lists and adds each to `out` of its rule's list. A rule can
 * be drawn several times, but never the one for the main property (index `main`).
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
