import { clock } from '../../engine';
import { type Next, type Runnable, StepRunner } from '../frame/step-runner';
import { groupSteps } from '../resources/group-steps';
import { ResourceRegistry } from '../resources/resource-registry';
import { spaceRenderer } from '../scenes/space-picture';

/** The recorded shader variants of the boot data. */
export interface VariantLists {
  /** Shader names. */
  s?: string[];
  /** Define names. */
  d?: string[];
  /** Resource id, index of the shader, sub-shader, pass, then indexes of the defines. */
  l?: number[][];
}

interface ShaderVariant {
  name: string;
  subi: number;
  passi: number;
  defs: string[];
}

/** The first plan: everything in a group. */
const WHOLE_GROUP = 1;
const PRIORITY = 1;
/** Longest slice, and the time to the next one, in ms. */
const SLICE = 100;
const PAUSE = 10;

/** Compiles shader variants before they are first drawn, a few in every frame. */
export class ShaderPrewarm {
  /** Variants by resource id. */
  static _PSHM = new Map<number, ShaderVariant[]>();
  /** Variants that are compiled: resources share most of theirs. */
  static readonly _compiled = new Set<string>();

  /** Takes the recorded lists; incomplete ones change nothing. */
  static parsePSh({ s, d, l }: VariantLists): void {
    if (!s || !d || !l) return;
    for (const [id, shader, subi, passi, ...defines] of l) {
      const variants = ShaderPrewarm._PSHM.get(id) ?? [];
      ShaderPrewarm._PSHM.set(id, variants);
      const defs = defines.map((index) => d[index]).filter((name) => name !== undefined);
      variants.push({ name: s[shader], subi, passi, defs });
    }
  }

  /** Everything that is recorded. */
  static cpuPShAll(callback: () => void): void {
    const steps: Runnable[] = [];
    for (const [id, variants] of ShaderPrewarm._PSHM) ShaderPrewarm._a(id, variants, steps);
    StepRunner.se(steps).exe(callback);
  }

  /** What a content group draws; by the second plan only what each of its pool rows begins with. */
  static pShForRes(callback: () => void, group: string | number, mode = WHOLE_GROUP): void {
    const ids = mode === WHOLE_GROUP ? ResourceRegistry.idsOf(group) : startsOfPools(group);
    const steps: Runnable[] = [];
    for (const id of ids) ShaderPrewarm._a(id, ShaderPrewarm._PSHM.get(id) ?? [], steps);
    StepRunner.fse(steps).exe(callback);
  }

  /** Variants of a text: shader names, each with its list of sub-shader, pass and defines. */
  static compileFromJson(text: string): void {
    for (const variant of readVariants(text)) compile(variant, 'a text');
  }

  /** The same in slices, with room for frames between them. */
  static compileFromJsonSliced(text: string, caller: object | null, callback: () => void): void {
    const variants = readVariants(text);
    const next = () => {
      const begun = clock.wallClock();
      while (variants.length > 0 && clock.wallClock() - begun <= SLICE) {
        compile(variants.shift()!, 'a text');
      }
      if (variants.length === 0) callback.call(caller);
      else clock.once(PAUSE, variants, next);
    };
    next();
  }

  /** Appends one step for each variant that has none yet. */
  static _a(id: number, variants: readonly ShaderVariant[], steps: Runnable[]): void {
    variants.forEach((variant, index) => {
      if (ShaderPrewarm._compiled.has(keyOf(variant))) return;
      const { name, subi, passi, defs } = variant;
      steps.push(StepRunner.c(ShaderPrewarm._c, [name, subi, passi, defs, id, index], null, PRIORITY));
    });
  }

  /** Body of a step. */
  static _c(next: Next, name: string, subi: number, passi: number, defs: string[], id: number): void {
    const variant = { name, subi, passi, defs };
    // Another resource's step may have come first.
    if (!ShaderPrewarm._compiled.has(keyOf(variant))) compile(variant, `resource ${id}`);
    next();
  }
}

function startsOfPools(group: string | number): number[] {
  const rows = ResourceRegistry.rp.get(ResourceRegistry.groups.index(group)) ?? [];
  return rows.map(([[first]]) => first);
}

const keyOf = ({ name, subi, passi, defs }: ShaderVariant): string => [name, subi, passi, defs].join();

/** One that cannot be compiled must not hold up those behind it. */
function compile(variant: ShaderVariant, source: string): void {
  const { name, subi, passi, defs } = variant;
  try {
    spaceRenderer.compile(name, subi, passi, defs);
    ShaderPrewarm._compiled.add(keyOf(variant));
  } catch (error) {
    console.warn(`Shader variant of ${source}: ${error}`);
  }
}

/** A damaged text counts as an empty one. */
function readVariants(text: string): ShaderVariant[] {
  try {
    const lists: Record<string, Omit<ShaderVariant, 'name'>[]> = JSON.parse(text || '{}');
    return Object.entries(lists).flatMap(([name, list]) => list.map((variant) => ({ ...variant, name })));
  } catch (error) {
    console.warn(`Shader variants: ${error}`);
    return [];
  }
}

groupSteps.prewarm = (group, mode, done) => ShaderPrewarm.pShForRes(done, group, mode);
