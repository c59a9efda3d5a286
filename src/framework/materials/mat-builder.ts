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

/** Static description of a material class: names, values and defaults. */
export interface MaterialTables {
  new (): Material;
  /** Name of the class, of its shader and shader source, and of its type in material files. */
  n: string;
  /** Type in material files, if it differs from `n`. */
  sN?: string;
  /** Names of the shader defines that a material can switch on and off. */
  D: string[];
  /** Textures, each with the define that is set while the material has the texture. */
  T: [texture: string, flag: string][];
  /** Vectors with their defaults; a single number fills all four components. */
  V: [vector: string, value: number | number[]][];
  N: [number: string, value: number][];
  /** Switches that are uniforms instead of defines: changing them needs no other shader variant. */
  B?: [name: string, on: boolean][];
  /** Names of all values and switches; filled when the class is built. */
  K?: string[];
  /** Values and switches that may differ between objects in the same draw call. */
  look?: LookValue[];
  init?(): void;
}

/** One pass of a material's shader. Missing settings keep their defaults. */
export interface PassSpec {
  vs: string;
  fs: string;
  /** True if the pass uses the material's own blend, depth and cull settings. */
  state?: boolean;
  /** Pipeline mode; "Forward" if missing. */
  pm?: PipelineMode;
  cull?: number;
  ZTest?: number;
  ZWrite?: 0 | 1;
  /** Blend factors of source and destination. */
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

/** Shader sources that other shaders can include by name. */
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

/** Builds material classes from their static tables. */
export class MatBuilder {
  /** Sets shader, default values and render mode. Called by the constructor of each material. */
  static c(type: MaterialTables, material: Material, mode?: RenderMode): void {
    material.setShaderName(type.n);
    for (const [name, value] of type.V) {
      material.setVector(name, typeof value === 'number' ? [value, value, value, value] : value);
    }
    for (const [name, value] of type.N) material.setNumber(name, value);
    for (const [name, on] of type.B ?? []) material.setNumber(name, Number(on));
    if (mode !== undefined) setRenderMode(material, mode);
  }

  /** Builds the parent class if needed and returns it; null if the class itself has already been built. */
  static ci(type: MaterialTables): MaterialTables | null {
    if (Shader.find(type.n)) return null;
    const parent: MaterialTables = Object.getPrototypeOf(type);
    parent.init?.();
    return parent;
  }

  /**
   * Builds and registers a material class. `passes` is a list of passes, or the vertex and fragment shader of a single
   * pass; by default, the packaged shaders with the name of the class.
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

  /** Registers the include files that two shaders use, and those that these files include themselves. */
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

/** Sets the render states for a mode. Unknown modes change nothing. */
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
  // Gives the class a static member for each value, such as `_RimPower`. It contains the value's id: the name.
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
