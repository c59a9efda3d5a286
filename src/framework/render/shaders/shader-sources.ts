import { loader } from '../../../engine';
import {
  type AttributeMap,
  addInclude,
  decipherShaderText,
  hasInclude,
  materialSteps,
  type PipelineMode,
  readShaderRecords,
  SHADER_TEXT_FILE,
  type StateMap,
  SubShader,
  shaderParts,
  type UniformMap,
} from '../../../scene3d';

/** Vertex inputs, uniforms and settings of a captured pass. */
export type PassFrame = [AttributeMap, UniformMap, StateMap | undefined];

interface ShaderClass {
  init(): void;
}

/** Uniform by which the lit pass is known. */
const LIT_MARK = 'albedoIntensity';
const EXTENSION = '.glsl';

/**
 * Programs of the game's own materials: loads their packaged text, and keeps the frames of the built-in
 * lit and shadow passes, on which the material classes build.
 */
export class ShaderSources {
  /** Record texts by key. */
  static _sdict = new Map<string, string>();
  /** Frame of the built-in lit pass. */
  static BPM: PassFrame | null = null;
  /** The shadow pass: vertex program, fragment program, settings. */
  static SCPV: [string, string, StateMap | undefined] | null = null;
  /** The capture is installed. */
  static _i = false;
  /** Lit passes are still captured: until the text is parsed. */
  static _sf = true;
  /** The text is parsed. */
  static _spf = false;
  /** Material classes that a material file may name; each builds itself at its first use. */
  static readonly classes = new Map<string, ShaderClass>();

  /** Loads and parses the text once; `force` claims that it is there. */
  static loadSources(caller: object | null, callback: () => void, force = false): void {
    if (ShaderSources._spf || force) {
      callback.call(caller);
      return;
    }
    const take = (text: unknown) => {
      ShaderSources._PoS(text as string | null);
      callback.call(caller);
    };
    loader.load(SHADER_TEXT_FILE, take, undefined, 'text');
  }

  /** Loads the text and builds the named material classes; those with a "_" in front wait for their first use. */
  static ready(names: readonly string[] | undefined, next: () => void): void {
    if (!names) {
      next();
      return;
    }
    ShaderSources.loadSources(null, () => {
      if (ShaderSources._spf) for (const name of names) ShaderSources.classes.get(name)?.init();
      next();
    });
  }

  /** Takes the loaded text over. Without one the game's materials fall back to plain lit colours. */
  static _PoS(text: string | null): void {
    if (ShaderSources._spf) return;
    if (!text) {
      console.error('The shader text did not arrive');
      return;
    }
    ShaderSources._sf = false;
    ShaderSources.parseSources(decipherShaderText(text));
    ShaderSources._spf = true;
  }

  static parseSources(text: string): void {
    ShaderSources._sdict = readShaderRecords(text);
  }

  /** Parts of a record: vertex program, fragment program, further ones. */
  static _dicts(key: string): string[] {
    const record = ShaderSources._sdict.get(key);
    if (record === undefined) throw new Error(`No shader text for "${key}"`);
    return shaderParts(record);
  }

  /** Watches the built-in passes as they are registered, and readies material classes for the files that name them. */
  static IS(): void {
    if (ShaderSources._i) return;
    ShaderSources._i = true;
    const addPass = SubShader.prototype.addPass;
    SubShader.prototype.addPass = function (vertex, fragment, states, mode = 'Forward') {
      ShaderSources.capture(this, vertex, fragment, states, mode);
      return addPass.call(this, vertex, fragment, states, mode);
    };
    materialSteps.prepare = (type, next) => {
      const known = ShaderSources.classes.get(type);
      if (!known) {
        next();
        return;
      }
      ShaderSources.loadSources(null, () => {
        if (ShaderSources._spf) known.init();
        next();
      });
    };
  }

  private static capture(
    subShader: SubShader,
    vertex: string,
    fragment: string,
    states: StateMap | undefined,
    mode: PipelineMode,
  ): void {
    if (mode === 'ShadowCaster') ShaderSources.SCPV = [vertex, fragment, states];
    else if (ShaderSources._sf && !ShaderSources.BPM && LIT_MARK in subShader.uniforms) {
      ShaderSources.BPM = [subShader.attributes, subShader.uniforms, states];
    }
  }

  /** Makes part 0 of each record an include of its name. */
  static addIncludes(keys: string[]): void {
    for (const key of keys) {
      if (!hasInclude(key + EXTENSION)) addInclude(key + EXTENSION, ShaderSources._dicts(key)[0]);
    }
  }

  /** The include that all toon programs share is a whole record. */
  static __UG__(): void {
    if (!hasInclude(`UG${EXTENSION}`)) addInclude(`UG${EXTENSION}`, ShaderSources._sdict.get('UG') ?? '');
  }
}
