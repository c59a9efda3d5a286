import { addInclude } from './includes';
import type { LookValue } from './look-slots';
import { FIGURE_ATTRIBUTES, FIGURE_INCLUDE, FIGURE_UNIFORMS } from './programs/figure-include';
import { FOOT_SHADOW_FRAGMENT, FOOT_SHADOW_VERTEX } from './programs/foot-shadow-programs';
import { PARTICLE_FRAGMENT, PARTICLE_VERTEX } from './programs/particle-programs';
import { SCENE_INCLUDE, SCENE_UNIFORMS } from './programs/scene-include';
import { SKY_FRAGMENT, SKY_VERTEX } from './programs/sky-programs';
import {
  EFFECT_FRAGMENT,
  LIT_FRAGMENT,
  SHADOW_FRAGMENT,
  SHADOW_VERTEX,
  STANDARD_FRAGMENT,
  SURFACE_VERTEX,
  UNLIT_FRAGMENT,
} from './programs/surface-programs';
import { TRAIL_FRAGMENT, TRAIL_VERTEX } from './programs/trail-programs';
import { MATERIAL_STATES, Shader, SubShader, type UniformMap } from './shader';

interface BuiltInShader {
  name: string;
  vertex: string;
  fragment: string;
  /** Names of the material values that the shader uses. */
  values: string[];
  look?: LookValue[];
  shadow?: boolean;
}

const PICTURE = ['albedoTexture', 'albedoIntensity', 'alphaTestValue', 'tilingOffset'];
const LIT = [...PICTURE, 'specularColor', 'normalTexture', 'emissionColor'];

const BUILT_IN: BuiltInShader[] = [
  {
    name: 'BLINNPHONG',
    vertex: SURFACE_VERTEX,
    fragment: LIT_FRAGMENT,
    values: LIT,
    look: [{ name: 'albedoColor', kind: 'vector' }],
    shadow: true,
  },
  {
    name: 'Unlit',
    vertex: SURFACE_VERTEX,
    fragment: UNLIT_FRAGMENT,
    values: PICTURE,
    look: [{ name: 'albedoColor', kind: 'vector' }],
  },
  {
    name: 'PBR',
    vertex: SURFACE_VERTEX,
    fragment: STANDARD_FRAGMENT,
    values: [...LIT, 'metallic', 'smoothness'],
    look: [{ name: 'albedoColor', kind: 'vector' }],
  },
  {
    name: 'Effect',
    vertex: SURFACE_VERTEX,
    fragment: EFFECT_FRAGMENT,
    values: ['texture', 'tilingOffset'],
    look: [{ name: 'color', kind: 'vector' }],
  },
  {
    name: 'PARTICLESHURIKEN',
    vertex: PARTICLE_VERTEX,
    fragment: PARTICLE_FRAGMENT,
    values: ['texture', 'color', 'tilingOffset'],
  },
  {
    name: 'Trail',
    vertex: TRAIL_VERTEX,
    fragment: TRAIL_FRAGMENT,
    values: ['texture', 'color', 'tilingOffset', 'tag_pos'],
  },
  { name: 'FootShadow', vertex: FOOT_SHADOW_VERTEX, fragment: FOOT_SHADOW_FRAGMENT, values: [] },
  {
    name: 'SkyBox',
    vertex: SKY_VERTEX,
    fragment: SKY_FRAGMENT,
    values: ['textureCube', 'tintColor', 'exposure', 'rotation'],
  },
];

/** Registers the built-in shaders on the first call. Must run before a material is created. */
export function registerBuiltInShaders(): void {
  if (Shader.find(BUILT_IN[0].name)) return;
  addInclude('Figure.glsl', FIGURE_INCLUDE);
  addInclude('Scene.glsl', SCENE_INCLUDE);
  for (const { name, vertex, fragment, values, look, shadow } of BUILT_IN) {
    const uniforms: UniformMap = { ...FIGURE_UNIFORMS, ...SCENE_UNIFORMS };
    for (const value of values) uniforms[value] = 'material';
    const subShader = Shader.add(name, look).addSubShader(new SubShader(FIGURE_ATTRIBUTES, uniforms));
    subShader.addPass(vertex, fragment, MATERIAL_STATES);
    if (shadow) subShader.addPass(SHADOW_VERTEX, SHADOW_FRAGMENT, undefined, 'ShadowCaster');
  }
}
