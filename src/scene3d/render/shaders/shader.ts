import type { RenderStateValues } from '../../files/material-file';
import type { LookValue } from './look-slots';

/** Who supplies a uniform: the scene (light, fog, time), the camera, the batch that is drawn, or the material. */
type UniformPeriod = 'scene' | 'camera' | 'object' | 'material';
export type UniformMap = Record<string, UniformPeriod>;
/** Vertex inputs by name, with their type in the program. */
export type AttributeMap = Record<string, 'vec2' | 'vec3' | 'vec4'>;
export type PipelineMode = 'Forward' | 'ShadowCaster';

/** Render settings that a pass takes from its material. Without a map it has the defaults. */
export type StateMap = readonly (keyof RenderStateValues)[];

export const MATERIAL_STATES: StateMap = ['cull', 'blend', 'blendSrc', 'blendDst', 'depthTest', 'depthWrite'];

/** What a pass fixes itself, whatever the material says. Stencil operations as in the graphics interface. */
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
  /** Name of the shader that it belongs to. */
  owner = '';

  constructor(
    readonly attributes: AttributeMap,
    readonly uniforms: UniformMap,
  ) {}

  /** Every pass comes through here, the built-in ones too; the framework puts its own step around it. */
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
    /** Values and switches of the material that travel with each instance, so that they never split a draw. */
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

  /** Whether a vertex program names this input. */
  reads(input: string): boolean {
    return this.subShaders.some(({ passes }) => passes.some(({ vertex }) => vertex.includes(input)));
  }

  addSubShader(subShader: SubShader): SubShader {
    subShader.owner = this.name;
    this.subShaders.push(subShader);
    return subShader;
  }
}
