import { loader } from '../../engine';
import {
  type AttributeMap,
  addInclude,
  decipherShaderText,
  hasInclude,
  type Material,
  materialSteps,
  type PipelineMode,
  readShaderRecords,
  SHADER_TEXT_FILE,
  type StateMap,
  SubShader,
  shaderParts,
  type UniformMap,
} from '../../scene3d';
import { packages } from '../../ui';
import { renewMaterialFile } from './older-material-file';
import { composeProgram, cutProgram, type ProgramPieces } from './program-pieces';
import { deleteLine, freeOfCondition, insertAt, runWhile } from './source-edits';

/** Attributes, uniforms and render states of a shader pass. */
export type PassFrame = [AttributeMap, UniformMap, StateMap | undefined];

export interface MaterialClass {
  new (): Material;
  init(): void;
}

/**
 * Built-in shaders on which the game's materials build: 0 for lit objects, 2 for trails. Each value is the prefix of
 * the `ShaderSources` fields with this shader, such as `BPVS`.
 */
const FAMILIES = { 0: 'BP', 2: 'Tr' } as const;
export type Family = keyof typeof FAMILIES;
const LIT = 0;
export const TRAIL = 2;

/** Uniforms by which the built-in passes for lit objects and for trails are recognised. */
const LIT_MARK = 'albedoIntensity';
const TRAIL_MARK = 'tag_pos';
const EXTENSION = '.glsl';
/** Suffixes in the class names of material variants, such as "O" in `ToonLite1O`, which has an outline. */
const VARIANTS = ['O', 'X', 'Yarn', 'Water'];

/**
 * Shader sources for the game's own materials: the packaged text, and copies of the built-in passes for lit objects,
 * trails and shadows, on which the material classes build.
 */
export class ShaderSources {
  /** Source texts by key. Each can have several parts, such as a vertex and a fragment shader. */
  static _sdict = new Map<string, string>();
  /** Built-in pass for lit objects, with vertex shader (`BPVS`) and fragment shader (`BPPS`). */
  static BPM: PassFrame | null = null;
  static BPVS: ProgramPieces | null = null;
  static BPPS: ProgramPieces | null = null;
  /** Built-in pass for trails, with vertex shader (`TrVS`) and fragment shader (`TrPS`). */
  static TrM: PassFrame | null = null;
  static TrVS: ProgramPieces | null = null;
  static TrPS: ProgramPieces | null = null;
  /** The built-in shadow pass: vertex shader, fragment shader, render states. */
  static SCPV: [string, string, StateMap | undefined] | null = null;
  /** Names of shaders that get no passes, so that they draw nothing. */
  static readonly excn = new Set<string>();
  /** Functions that edit shader sources. */
  static readonly INS = insertAt;
  static readonly DL = deleteLine;
  static readonly IIE = freeOfCondition;
  static readonly IEVI = runWhile;
  static readonly IEVO = runWhile;
  /** True once `IS` has installed its hooks in the 3D engine. */
  static _i = false;
  /** True until the shader text is parsed. Only until then, a new pass can be the built-in one for lit objects. */
  static _sf = true;
  /** True once the shader text is parsed. */
  static _spf = false;
  /** Material classes by their names in material files and boot data. Each creates its shaders at its first use. */
  static readonly classes = new Map<string, MaterialClass>();

  /** Loads and parses the shader text, then calls back. If it is already parsed or `force` is true, only calls back. */
  static loadSources(caller: object | null, callback: () => void, force = false): void {
    if (ShaderSources._spf || force) {
      callback.call(caller);
      return;
    }
    const take = (text: unknown) => {
      ShaderSources._PoS(text as string | null);
      callback.call(caller);
    };
    loader.load(SHADER_TEXT_FILE.replace('bin', packages.extension), take, undefined, 'text');
  }

  /**
   * Loads the shader text and creates the shaders of the named material classes. Names that begin with "_" are skipped:
   * these classes follow at their first use.
   */
  static ready(names: readonly string[] | undefined, next: () => void): void {
    if (!names) {
      next();
      return;
    }
    ShaderSources.loadSources(null, () => {
      for (const name of names) build(ShaderSources.classes.get(name));
      next();
    });
  }

  /** Parses the shader text. If it is missing or unreadable, the game's materials fall back to plain lit colours. */
  static _PoS(text: string | null): void {
    if (ShaderSources._spf) return;
    if (text) ShaderSources.parseSources(decipherShaderText(text));
    if (![...ShaderSources._sdict.values()].some((record) => record !== '')) {
      console.error('The shader text did not arrive');
      return;
    }
    ShaderSources._sf = false;
    ShaderSources._spf = true;
  }

  static parseSources(text: string): void {
    ShaderSources._sdict = readShaderRecords(text);
  }

  /** Parts of the source text with this key: vertex shader, fragment shader, possibly further ones. */
  static _dicts(key: string): string[] {
    const record = ShaderSources._sdict.get(key);
    if (record === undefined) throw new Error(`No shader text for "${key}"`);
    return shaderParts(record);
  }

  /**
   * Installs hooks in the 3D engine that copy the built-in passes, convert material files of the older format, and
   * create the shaders of a material class when a material file first names it.
   */
  static IS(): void {
    if (ShaderSources._i) return;
    ShaderSources._i = true;
    const addPass = SubShader.prototype.addPass;
    SubShader.prototype.addPass = function (vertex, fragment, states, mode = 'Forward') {
      ShaderSources.sa(this, vertex, fragment, states, mode);
      const target = ShaderSources.excn.has(this.owner) ? new SubShader({}, {}) : this;
      return addPass.call(target, vertex, fragment, states, mode);
    };
    materialSteps.read = renewMaterialFile;
    materialSteps.prepare = (type, next) => {
      const known = ShaderSources.classes.get(type);
      if (!known) {
        next();
        return;
      }
      ShaderSources.loadSources(null, () => {
        build(known);
        next();
      });
    };
  }

  /** Keeps a copy of a new pass if it is the first for lit objects, the first for trails, or any for shadows. */
  static sa(
    subShader: SubShader,
    vertex: string,
    fragment: string,
    states: StateMap | undefined,
    mode: PipelineMode,
  ): void {
    if (mode === 'ShadowCaster') ShaderSources.SCPV = [vertex, fragment, states];
    else if (ShaderSources._sf && !ShaderSources.BPM && LIT_MARK in subShader.uniforms) {
      ShaderSources.hd(LIT, vertex, fragment, states, subShader);
    } else if (!ShaderSources.TrM && TRAIL_MARK in subShader.uniforms) {
      ShaderSources.hd(TRAIL, vertex, fragment, states, subShader);
    }
  }

  /** Stores the built-in pass for lit objects in the fields `BP…`, or the one for trails in the fields `Tr…`. */
  static hd(
    family: Family,
    vertex: string,
    fragment: string,
    states: StateMap | undefined,
    { attributes, uniforms }: SubShader,
  ): void {
    const prefix = FAMILIES[family];
    ShaderSources[`${prefix}VS`] = cutProgram(vertex);
    ShaderSources[`${prefix}PS`] = cutProgram(fragment);
    ShaderSources[`${prefix}M`] = [attributes, uniforms, states];
  }

  static gM(family: Family): PassFrame {
    return captured(ShaderSources[`${FAMILIES[family]}M`]);
  }

  /** Vertex shader for lit objects or trails, with `head` inserted after its declarations and `body` after its body. */
  static gVS(family: Family, head?: string, body?: string, editTail?: (tail: string) => string): string {
    return composeProgram(captured(ShaderSources[`${FAMILIES[family]}VS`]), head, body, editTail);
  }

  /** Fragment shader for lit objects or trails, as in `gVS`. `editBody` rewrites the body in place of an insert. */
  static gPS(
    family: Family,
    head?: string,
    body?: string,
    editTail?: (tail: string) => string,
    editBody?: (body: string) => string,
  ): string {
    return composeProgram(captured(ShaderSources[`${FAMILIES[family]}PS`]), head, body, editTail, editBody);
  }

  /** Class for the variant of a material with this suffix, ready for use; null if there is none. */
  static _gExt({ shaderName }: Material, suffix: string): MaterialClass | null {
    const variant = VARIANTS.includes(suffix) && ShaderSources.classes.get(shaderName + suffix);
    if (!variant || !ShaderSources._spf) return null;
    variant.init();
    return variant;
  }

  /** Lets shaders `#include` source texts as "<key>.glsl". Uses only the first part of each text. */
  static addIncludes(keys: string[]): void {
    for (const key of keys) {
      if (!hasInclude(key + EXTENSION)) addInclude(key + EXTENSION, ShaderSources._dicts(key)[0]);
    }
  }

  /** Registers "UG.glsl", which all toon shaders include: all parts of its source text, not only the first. */
  static __UG__(): void {
    if (!hasInclude(`UG${EXTENSION}`)) addInclude(`UG${EXTENSION}`, ShaderSources._sdict.get('UG') ?? '');
  }
}

/** Creates the shaders of a material class. On an error, only its own materials fall back to plain lit colours. */
function build(type: MaterialClass | undefined): void {
  if (!type || !ShaderSources._spf) return;
  try {
    type.init();
  } catch (error) {
    console.error('A material class could not be built', error);
  }
}

function captured<T>(piece: T | null): T {
  if (!piece) throw new Error('The built-in shaders are not registered yet');
  return piece;
}
