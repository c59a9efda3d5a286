import {
  AddEquation,
  AlwaysDepth,
  AlwaysStencilFunc,
  BackSide,
  type BlendingDstFactor,
  CustomBlending,
  type DepthModes,
  DoubleSide,
  EqualDepth,
  FrontSide,
  GLSL3,
  GreaterDepth,
  type IUniform,
  KeepStencilOp,
  LessDepth,
  LessEqualDepth,
  NoBlending,
  OneFactor,
  OneMinusSrcAlphaFactor,
  RawShaderMaterial,
  SrcAlphaFactor,
  type StencilFunc,
  type StencilOp,
  ZeroFactor,
} from 'three';
import type { RenderStateValues } from '../../files/material-file';
import { DEFAULT_STATE, type Material } from '../materials/material';
import type { ProgramText } from '../shaders/program-text';
import type { ShaderPass } from '../shaders/shader';

const FACTORS: Record<number, BlendingDstFactor> = {
  0: ZeroFactor,
  1: OneFactor,
  770: SrcAlphaFactor,
  771: OneMinusSrcAlphaFactor,
};
const DEPTH_TESTS: Record<number, DepthModes> = {
  513: LessDepth,
  514: EqualDepth,
  515: LessEqualDepth,
  516: GreaterDepth,
  519: AlwaysDepth,
};
const SIDES = [DoubleSide, BackSide, FrontSide];

type PassStates = Omit<RenderStateValues, 'renderQueue' | 'alphaTest'>;

/** Render setting of a pass: its own value, else the material's if `stateMap` names the setting, else the default. */
export function passState<K extends keyof PassStates>(
  name: K,
  pass: ShaderPass,
  state: PassStates,
): PassStates[K] {
  const fixed: Partial<PassStates> = pass.state;
  return fixed[name] ?? (pass.stateMap?.includes(name) ? state[name] : DEFAULT_STATE[name]);
}

/** Creates the graphics library's material for one pass. */
export function makePassMaterial(
  pass: ShaderPass,
  material: Material,
  text: ProgramText,
  uniforms: Record<string, IUniform>,
): RawShaderMaterial {
  const { state } = material;
  const depthTest = passState('depthTest', pass, state);
  const blend = passState('blend', pass, state) !== 0;
  return new RawShaderMaterial({
    name: material.shaderName,
    glslVersion: GLSL3,
    vertexShader: text.vertex,
    fragmentShader: text.fragment,
    uniforms,
    side: SIDES[passState('cull', pass, state)],
    blending: blend ? CustomBlending : NoBlending,
    blendEquation: AddEquation,
    blendSrc: FACTORS[passState('blendSrc', pass, state)],
    blendDst: FACTORS[passState('blendDst', pass, state)],
    // Transparent objects must not lower the existing alpha: a texture with the scene would get holes.
    blendSrcAlpha: OneFactor,
    blendDstAlpha: OneMinusSrcAlphaFactor,
    depthTest: depthTest !== 0,
    depthFunc: DEPTH_TESTS[depthTest] ?? LessEqualDepth,
    depthWrite: passState('depthWrite', pass, state),
    ...stencil(pass),
  });
}

function stencil({ state }: ShaderPass) {
  if (state.stencilRef === undefined) return {};
  return {
    stencilWrite: true,
    stencilRef: state.stencilRef,
    stencilFunc: (state.stencilTest ?? AlwaysStencilFunc) as StencilFunc,
    stencilZPass: (state.stencilPass ?? KeepStencilOp) as StencilOp,
    stencilZFail: (state.stencilDepthFail ?? KeepStencilOp) as StencilOp,
  };
}
