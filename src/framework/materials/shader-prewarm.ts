import { clock } from '../../engine';
import { type Next, type Runnable, StepRunner } from '../frame/step-runner';
import { groupSteps } from '../resources/group-steps';
import { ResourceRegistry } from '../resources/resource-registry';
import { spaceRenderer } from '../scenes/space-picture';

/** Shader variants recorded in the boot data. */
export interface VariantLists {
  /** Names of the shaders. */
  s?: string[];
  /** Names of the shader defines. */
  d?: string[];
  /** For each variant: resource id, index of the shader name, sub-shader, pass, then indices of the defines. */
  l?: number[][];
}

interface ShaderVariant {
  name: string;
  subi: number;
  passi: number;
  defs: string[];
}

/** Mode of `pShForRes` that compiles the variants of all resources in a content group. */
const WHOLE_GROUP = 1;
const PRIORITY = 1;
/** Longest time spent compiling without a pause, and length of the pause, in ms. */
const SLICE = 100;
const PAUSE = 10;

/** Compiles shader variants before they are first drawn, spread over frames. */
export class ShaderPrewarm {
  /** Recorded variants by resource id. */
  static _PSHM = new Map<number, ShaderVariant[]>();
  /** Keys of the variants compiled so far. Most variants belong to several resources. */
  static readonly _compiled = new Set<string>();

  /** Reads the recorded variants. Does nothing if one of the three lists is missing. */
  static parsePSh({ s, d, l }: VariantLists): void {
    if (!s || !d || !l) return;
    for (const [id, shader, subi, passi, ...defines] of l) {
      const variants = ShaderPrewarm._PSHM.get(id) ?? [];
      ShaderPrewarm._PSHM.set(id, variants);
      const defs = defines.map((index) => d[index]).filter((name) => name !== undefined);
      variants.push({ name: s[shader], subi, passi, defs });
    }
  }

  /** Compiles all recorded variants. */
  static cpuPShAll(callback: () => void): void {
    const steps: Runnable[] = [];
    for (const [id, variants] of ShaderPrewarm._PSHM) ShaderPrewarm._a(id, variants, steps);
    StepRunner.se(steps).exe(callback);
  }

  /**
   * Compiles the variants for the resources of a content group; in modes other than `WHOLE_GROUP`, only for those with
   * an object pool.
   */
  static pShForRes(callback: () => void, group: string | number, mode = WHOLE_GROUP): void {
    const ids = mode === WHOLE_GROUP ? ResourceRegistry.idsOf(group) : startsOfPools(group);
    const steps: Runnable[] = [];
    for (const id of ids) ShaderPrewarm._a(id, ShaderPrewarm._PSHM.get(id) ?? [], steps);
    StepRunner.fse(steps).exe(callback);
  }

  /** Compiles the variants in a JSON text: lists of sub-shader, pass and defines, by shader name. */
  static compileFromJson(text: string): void {
    for (const variant of readVariants(text)) compile(variant, 'a text');
  }

  /** Compiles the variants listed in a JSON text, with pauses in which frames can be drawn. */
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

  /** Appends a step to `steps` for each variant that hasn't been compiled. */
  static _a(id: number, variants: readonly ShaderVariant[], steps: Runnable[]): void {
    variants.forEach((variant, index) => {
      if (ShaderPrewarm._compiled.has(keyOf(variant))) return;
      const { name, subi, passi, defs } = variant;
      steps.push(StepRunner.c(ShaderPrewarm._c, [name, subi, passi, defs, id, index], null, PRIORITY));
    });
  }

  /** Compiles one variant, as a step of `StepRunner`. */
  static _c(next: Next, name: string, subi: number, passi: number, defs: string[], id: number): void {
    const variant = { name, subi, passi, defs };
    // The step of another resource may have compiled the same variant already.
    if (!ShaderPrewarm._compiled.has(keyOf(variant))) compile(variant, `resource ${id}`);
    next();
  }
}

function startsOfPools(group: string | number): number[] {
  const rows = ResourceRegistry.rp.get(ResourceRegistry.groups.index(group)) ?? [];
  return rows.map(([[first]]) => first);
}

const keyOf = ({ name, subi, passi, defs }: ShaderVariant): string => [name, subi, passi, defs].join();

/** Compiles a variant. An error is only logged, so that the remaining variants are still compiled. */
function compile(variant: ShaderVariant, source: string): void {
  const { name, subi, passi, defs } = variant;
  try {
    spaceRenderer.compile(name, subi, passi, defs);
    ShaderPrewarm._compiled.add(keyOf(variant));
  } catch (error) {
    console.warn(`Shader variant of ${source}: ${error}`);
  }
}

/** Reads variants from a JSON text. An invalid text gives an empty list. */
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
