import { Vec4 } from '../../../engine';
import type { BuiltInKind, RenderStateValues } from '../../files/material-file';
import { registerBuiltInShaders } from '../shaders/built-in';
import { type Texture, white } from '../textures';
import { Material } from './material';

interface KindRow {
  shader: string;
  state?: Partial<RenderStateValues>;
  numbers?: Record<string, number>;
  vectors: Record<string, [number, number, number, number]>;
  textures: string[];
}

const PICTURE = {
  numbers: { albedoIntensity: 1, alphaTestValue: 0.5 },
  vectors: { albedoColor: [1, 1, 1, 1], tilingOffset: [1, 1, 0, 0] },
  textures: ['albedoTexture'],
} satisfies Partial<KindRow>;

const SEE_THROUGH: Partial<RenderStateValues> = {
  renderQueue: 3000,
  blend: 1,
  blendSrc: 770,
  blendDst: 771,
  depthWrite: false,
  cull: 0,
};

/** Shader and default values of each built-in kind of material. */
const KINDS: Record<BuiltInKind, KindRow> = {
  Lit: { shader: 'BLINNPHONG', ...PICTURE },
  Unlit: { shader: 'Unlit', ...PICTURE },
  Standard: {
    shader: 'PBR',
    numbers: { ...PICTURE.numbers, metallic: 0, smoothness: 0 },
    vectors: { ...PICTURE.vectors, emissionColor: [0, 0, 0, 1] },
    textures: PICTURE.textures,
  },
  Effect: {
    shader: 'Effect',
    state: SEE_THROUGH,
    vectors: { color: [1, 1, 1, 1], tilingOffset: [1, 1, 0, 0] },
    textures: ['texture'],
  },
  Particle: {
    shader: 'PARTICLESHURIKEN',
    state: SEE_THROUGH,
    vectors: { color: [0.5, 0.5, 0.5, 0.5], tilingOffset: [1, 1, 0, 0] },
    textures: ['texture'],
  },
  Trail: {
    shader: 'Trail',
    state: SEE_THROUGH,
    vectors: { color: [1, 1, 1, 1], tilingOffset: [1, 1, 0, 0], tag_pos: [0, 0, 0, 0] },
    textures: ['texture'],
  },
  SkyBox: {
    shader: 'SkyBox',
    state: { renderQueue: 1000 },
    // `rotation` is in degrees about the y axis.
    numbers: { exposure: 1, rotation: 0 },
    vectors: { tintColor: [0.5, 0.5, 0.5, 0.5] },
    textures: [],
  },
};

/** Sets a material's shader, render settings and values to the defaults of a kind. */
export function fillKind(material: Material, kind: BuiltInKind): void {
  const row = KINDS[kind];
  material.setShaderName(row.shader);
  if (row.state) material.setState(row.state);
  for (const [name, value] of Object.entries(row.numbers ?? {})) material.setNumber(name, value);
  for (const [name, value] of Object.entries(row.vectors)) material.setVector(name, value);
  for (const name of row.textures) material.setTexture(name, white);
}

/** Colours that need extra shader code, each with its define, which is only set while the colour isn't black. */
const COSTLY_COLORS = new Map([
  ['specularColor', 'SPECULAR'],
  ['emissionColor', 'EMISSION'],
]);

/** A material of a built-in kind. */
export class PlainMaterial extends Material {
  static of(kind: BuiltInKind): PlainMaterial {
    registerBuiltInShaders();
    const material = new PlainMaterial();
    fillKind(material, kind);
    return material;
  }

  // Normal map, highlight and glow each have a define, set only while the material uses them, to keep the shader short.
  override setTexture(name: string, texture: Texture | null): void {
    super.setTexture(name, texture);
    if (name === 'normalTexture') this.setDefine('NORMALMAP', texture !== null);
  }
  override setVector(name: string, value: Vec4 | ArrayLike<number>): void {
    super.setVector(name, value);
    const define = COSTLY_COLORS.get(name);
    if (!define) return;
    const { x, y, z } = this.values.getVector(name)!;
    this.setDefine(define, x > 0 || y > 0 || z > 0);
  }

  /** Tint of lit, unlit and standard materials. */
  get albedoColor(): Vec4 {
    return this.getVector('albedoColor') ?? new Vec4(1, 1, 1, 1);
  }
  set albedoColor(value: Vec4) {
    this.setVector('albedoColor', value);
  }
  /** Tint of effect and particle materials. */
  get color(): Vec4 {
    return this.getVector('color') ?? new Vec4(1, 1, 1, 1);
  }
  set color(value: Vec4) {
    this.setVector('color', value);
  }
}

export function isBuiltInKind(type: string): type is BuiltInKind {
  return type in KINDS;
}
