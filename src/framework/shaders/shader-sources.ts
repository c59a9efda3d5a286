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

/** Vertex inputs, uniforms and settings of a captured pass. */
export type PassFrame = [AttributeMap, UniformMap, StateMap | undefined];

export interface MaterialClass {
  new (): Material;
  init(): void;
}

/** Captured kinds of programs by number: lit ones, those of trails. */
const FAMILIES = { 0: 'BP', 2: 'Tr' } as const;
export type Family = keyof typeof FAMILIES;
const LIT = 0;
export const TRAIL = 2;

/** Uniforms by which the lit pass and that of trails are known. */
const LIT_MARK = 'albedoIntensity';
const TRAIL_MARK = 'tag_pos';
const EXTENSION = '.glsl';
/** Endings of the variants that a material can be exchanged for. */
const VARIANTS = ['O', 'X', 'Yarn', 'Water'];

/**
 * Programs of the game's own materials: loads their packaged text, and keeps the frames of the built-in
 * lit and shadow passes, on which the material classes build.
 */
export class ShaderSources {
  /** Record texts by key. */
  static _sdict = new Map<string, string>();
  /** The built-in lit pass: its frame, vertex program and fragment program. */
  static BPM: PassFrame | null = null;
  static BPVS: ProgramPieces | null = null;
  static BPPS: ProgramPieces | null = null;
  /** The same of trails. */
  static TrM: PassFrame | null = null;
  static TrVS: ProgramPieces | null = null;
  static TrPS: ProgramPieces | null = null;
  /** The shadow pass: vertex program, fragment program, settings. */
  static SCPV: [string, string, StateMap | undefined] | null = null;
  /** Shaders by name that get no passes, so that they draw nothing. */
  static readonly excn = new Set<string>();
  /** Edits of program texts. */
  static readonly INS = insertAt;
  static readonly DL = deleteLine;
  static readonly IIE = freeOfCondition;
  static readonly IEVI = runWhile;
  static readonly IEVO = runWhile;
  /** The capture is installed. */
  static _i = false;
  /** Lit passes are still captured: until the text is parsed. */
  static _sf = true;
  /** The text is parsed. */
  static _spf = false;
  /** Material classes that a material file may name; each builds itself at its first use. */
  static readonly classes = new Map<string, MaterialClass>();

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
    loader.load(SHADER_TEXT_FILE.replace('bin', packages.extension), take, undefined, 'text');
  }

  /** Loads the text and builds the named material classes; those with a "_" in front wait for their first use. */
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

  /** Takes the loaded text over. Without one, or any sense in it, the game's materials fall back to plain lit colours. */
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

  /** Looks at a pass that is registered: keeps the first lit one, the first of a trail and the shadow pass. */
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

  /** Captures a pass for its family. */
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

  /** A family's vertex program with texts put in after its declarations and after its body. */
  static gVS(family: Family, head?: string, body?: string, editTail?: (tail: string) => string): string {
    return composeProgram(captured(ShaderSources[`${FAMILIES[family]}VS`]), head, body, editTail);
  }

  /** The same for the fragment program; an edited body takes no insert. */
  static gPS(
    family: Family,
    head?: string,
    body?: string,
    editTail?: (tail: string) => string,
    editBody?: (body: string) => string,
  ): string {
    return composeProgram(captured(ShaderSources[`${FAMILIES[family]}PS`]), head, body, editTail, editBody);
  }

  /** The class of a material's variant, ready for use; null where there is none. */
  static _gExt({ shaderName }: Material, suffix: string): MaterialClass | null {
    const variant = VARIANTS.includes(suffix) && ShaderSources.classes.get(shaderName + suffix);
    if (!variant || !ShaderSources._spf) return null;
    variant.init();
    return variant;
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

/** A class whose programs are missing costs no more than itself: its materials fall back to plain lit colours. */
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
