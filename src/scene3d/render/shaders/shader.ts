import type { RenderStateValues } from '../../files/material-file';
import type { LookValue } from './look-slots';

/** Who supplies a uniform: the scene (light, fog, time), the camera, the batch that is drawn, or the material. */
type UniformPeriod = 'scene' | 'camera' | 'object' | 'material';
export type UniformMap = Record<string, UniformPeriod>;
/** Vertex attributes by name, with their GLSL type. */
export type AttributeMap = Record<string, 'vec2' | 'vec3' | 'vec4'>;
export type PipelineMode = 'Forward' | 'ShadowCaster';

/** Names of the render settings that a pass takes from its material; all others have their defaults. */
export type StateMap = readonly (keyof RenderStateValues)[];

export const MATERIAL_STATES: StateMap = ['cull', 'blend', 'blendSrc', 'blendDst', 'depthTest', 'depthWrite'];

/** Render settings that a pass fixes, whatever its material says. The stencil values are WebGL constants. */
export interface PassState extends Partial<RenderStateValues> {
  stencilRef?: number;
  stencilTest?: number;
  stencilPass?: number;
  stencilDepthFail?: number;
}

export interface ShaderPass {
  readonly vertex: string;
  readonly fragment: string;
  readonly stateMap: StateMap | null;
  readonly mode: PipelineMode;
  readonly state: PassState;
}

export class SubShader {
  readonly passes: ShaderPass[] = [];
  /** Name of the shader that contains this sub-shader. */
  owner = '';

  constructor(
    readonly attributes: AttributeMap,
    readonly uniforms: UniformMap,
  ) {}

  /** Adds a pass. The framework wraps this method to get the code of the built-in passes for its own shaders. */
  addPass(vertex: string, fragment: string, stateMap?: StateMap, mode: PipelineMode = 'Forward'): ShaderPass {
    const pass: ShaderPass = { vertex, fragment, stateMap: stateMap ?? null, mode, state: {} };
    this.passes.push(pass);
    return pass;
  }
}

const shaders = new Map<string, Shader>();

export class Shader {
  readonly subShaders: SubShader[] = [];

  private constructor(
    readonly name: string,
    /** Material values that are stored per instance. Materials that differ only in them can be drawn in one batch. */
    readonly look: readonly LookValue[],
  ) {}

  static add(name: string, look: readonly LookValue[] = []): Shader {
    const shader = new Shader(name, look);
    shaders.set(name, shader);
    return shader;
  }

  static find(name: string): Shader | undefined {
    return shaders.get(name);
  }

  hasInLook(name: string): boolean {
    return this.look.some((value) => value.name === name);
  }

  /** True if one of the vertex shaders uses this attribute. */
  reads(input: string): boolean {
    return this.subShaders.some(({ passes }) => passes.some(({ vertex }) => vertex.includes(input)));
  }

  addSubShader(subShader: SubShader): SubShader {
    subShader.owner = this.name;
    this.subShaders.push(subShader);
    return subShader;
  }
}
