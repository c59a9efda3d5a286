import type { Vec4 } from '../../engine';
import {
  hasInclude,
  type LookValue,
  type Material,
  materialClasses,
  type PassState,
  type PipelineMode,
  Shader,
  SubShader,
  type Texture,
} from '../../scene3d';
import { type PassFrame, ShaderSources } from '../shaders/shader-sources';

/** What a material class says about itself. */
export interface MaterialTables {
  new (): Material;
  /** Class name; also that of its shader, its shader record and its type in material files. */
  n: string;
  /** Type in material files, where it is another one. */
  sN?: string;
  /** Switches. */
  D: string[];
  /** Textures, each with the switch that is on while it is set. */
  T: [texture: string, flag: string][];
  /** Vectors with their defaults; a single number fills all four components. */
  V: [vector: string, value: number | number[]][];
  N: [number: string, value: number][];
  /** Switches that the running program reads: no switch of them needs a program of its own. */
  B?: [name: string, on: boolean][];
  /** Names of all its values and switches, once it is built: what a clone takes over. */
  K?: string[];
  /** Values and switches that differ from figure to figure without a draw call of their own. */
  look?: LookValue[];
  init?(): void;
}

/** One pass of a material's shader; what is left out keeps the default. */
export interface PassSpec {
  vs: string;
  fs: string;
  /** Takes blend, depth and cull settings from the material. */
  state?: boolean;
  /** Pipeline mode. */
  pm?: PipelineMode;
  cull?: number;
  ZTest?: number;
  ZWrite?: 0 | 1;
  /** Source and destination factor. */
  blend?: [number, number];
  stRef?: number;
  stComp?: number;
  stPass?: number;
  stZFail?: number;
}

type Programs = [vertex: string, fragment: string];

export enum RenderMode {
  transparent = 0,
  opaque = 2,
}

/** Records that programs can take in by their names. */
const INCLUDES = [
  '_Emission',
  '_Dissolve',
  '_Fog',
  '_LightMap',
  '_LightMapVS',
  '_Tween',
  '_Text',
  '_Sprite',
  '_ToonLight',
];

/** Makes material classes out of tables: shader, passes, members, defaults and render modes. */
export class MatBuilder {
  /** Called by every constructor: shader, defaults, render mode. */
  static c(type: MaterialTables, material: Material, mode?: RenderMode): void {
    material.setShaderName(type.n);
    for (const [name, value] of type.V) {
      material.setVector(name, typeof value === 'number' ? [value, value, value, value] : value);
    }
    for (const [name, value] of type.N) material.setNumber(name, value);
    for (const [name, on] of type.B ?? []) material.setNumber(name, Number(on));
    if (mode !== undefined) setRenderMode(material, mode);
  }

  /** The parent class, ready for use; nothing when the class itself is built already. */
  static ci(type: MaterialTables): MaterialTables | null {
    if (Shader.find(type.n)) return null;
    const parent: MaterialTables = Object.getPrototypeOf(type);
    parent.init?.();
    return parent;
  }

  /**
   * Builds and registers the class. A vertex and a fragment program make one pass with the material's settings; without
   * any the class's own record gives them.
   */
  static i(
    type: MaterialTables,
    passes: PassSpec[] | Programs = ShaderSources._dicts(type.n) as Programs,
    shadow = false,
    sceneTime = false,
    frame: PassFrame = ShaderSources.gM(0),
  ): void {
    const specs = isPrograms(passes) ? [{ vs: passes[0], fs: passes[1], state: true }] : passes;
    const uniforms: PassFrame[1] = { ...frame[1], u_CameraPos: 'camera' };
    if (sceneTime) uniforms.u_Time = 'scene';
    for (const name of valueNames(type)) uniforms[name] = 'material';
    for (const { vs, fs } of specs) MatBuilder._addInclude(vs, fs);
    const subShader = Shader.add(type.n, type.look).addSubShader(new SubShader(frame[0], uniforms));
    for (const spec of specs) {
      const pass = subShader.addPass(spec.vs, spec.fs, spec.state ? frame[2] : undefined, spec.pm);
      Object.assign(pass.state, passState(spec));
    }
    if (shadow && ShaderSources.SCPV) subShader.addPass(...ShaderSources.SCPV, 'ShadowCaster');
    defineMembers(type);
    materialClasses.set(type.sN ?? type.n, type);
  }

  /** Adds the includes that the texts name and that are not there yet, and those that these name. */
  static _addInclude(vertex: string, fragment: string): void {
    const isNamed = (name: string) => vertex.includes(`${name}.glsl`) || fragment.includes(`${name}.glsl`);
    const missing = INCLUDES.filter((name) => !hasInclude(`${name}.glsl`) && isNamed(name));
    ShaderSources.addIncludes(missing);
    for (const name of missing) MatBuilder._addInclude('', ShaderSources._dicts(name)[0]);
    if (isNamed('UG')) ShaderSources.__UG__();
  }
}

const valueNames = ({ T, V, N, B = [] }: MaterialTables): string[] =>
  [...T, ...V, ...N, ...B].map(([name]) => name);

const isPrograms = (passes: PassSpec[] | Programs): passes is Programs => typeof passes[0] === 'string';

function passState(spec: PassSpec): PassState {
  const state: PassState = {};
  if (spec.cull !== undefined) state.cull = spec.cull;
  if (spec.ZTest !== undefined) state.depthTest = spec.ZTest;
  if (spec.ZWrite !== undefined) state.depthWrite = spec.ZWrite === 1;
  if (spec.blend) {
    state.blend = 1;
    [state.blendSrc, state.blendDst] = spec.blend;
  }
  if (spec.stRef !== undefined) {
    state.stencilRef = spec.stRef;
    state.stencilTest = spec.stComp;
    state.stencilPass = spec.stPass;
    state.stencilDepthFail = spec.stZFail;
  }
  return state;
}

/** Other modes change nothing. */
function setRenderMode(material: Material, mode: RenderMode): void {
  const shared = { alphaTest: false, cull: 2, depthTest: 513 };
  if (mode === RenderMode.opaque) {
    material.setState({ ...shared, renderQueue: 2000, depthWrite: true, blend: 0 });
  } else if (mode === RenderMode.transparent) {
    const factors = { blendSrc: 770, blendDst: 771 };
    material.setState({ ...shared, ...factors, renderQueue: 3001, depthWrite: false, blend: 1 });
  }
}

function defineMembers(type: MaterialTables): void {
  const flags = [...type.D, ...type.T.map(([, flag]) => flag)];
  type.K = [...valueNames(type), ...flags];
  // An id is the name itself.
  for (const name of type.K) Object.defineProperty(type, name, { configurable: true, value: name });
  const define = (
    name: string,
    read: (material: Material) => unknown,
    write: (material: Material, value: never) => void,
  ) =>
    Object.defineProperty(type.prototype, name, {
      configurable: true,
      get() {
        return read(this);
      },
      set(value: never) {
        write(this, value);
      },
    });

  for (const flag of flags) {
    define(
      flag,
      (material) => material.hasDefine(flag),
      (material, on: unknown) => material.setDefine(flag, !!on),
    );
  }
  for (const [name, flag] of type.T) {
    define(
      name,
      (material) => material.values.getTexture(name),
      (material, texture: Texture | null) => {
        material.setTexture(name, texture ?? null);
        material.setDefine(flag, !!texture);
      },
    );
  }
  for (const [name] of type.V) {
    define(
      name,
      (material) => material.getVector(name),
      (material, value: Vec4 | number[]) => material.setVector(name, value),
    );
  }
  for (const [name] of type.N) {
    define(
      name,
      (material) => material.values.getNumber(name),
      (material, value: number) => material.setNumber(name, value),
    );
  }
  for (const [name] of type.B ?? []) {
    define(
      name,
      (material) => material.values.getNumber(name) === 1,
      (material, on: unknown) => material.setNumber(name, on ? 1 : 0),
    );
  }
  define('renderMode', () => undefined, setRenderMode);
}
