/** Material file (JSON) with the values that differ from the defaults of the material's class. */
export interface MaterialFile {
  /** Material class: one of the built-in kinds or a class of the game such as `ToonLite1`. */
  type: string;
  name: string;
  state?: Partial<RenderStateValues>;
  textures?: TextureEntry[];
  /** Vectors and colours by name, each with up to four numbers. Colour components go from 0 to 1. */
  vectors?: Record<string, number[]>;
  /** Numbers by name. Switches are 0 or 1. */
  values?: Record<string, number>;
  defines?: string[];
}

export type BuiltInKind = 'Lit' | 'Unlit' | 'Standard' | 'Effect' | 'SkyBox' | 'Particle' | 'Trail';

export interface TextureEntry {
  /** Texture slot of the material, such as "albedoTexture" or "_BaseColor". */
  name: string;
  /** Path of an image or of the list of a sky's six images (`SkyFile`), relative to the material file. */
  path: string;
  /** Default "repeat". */
  wrap?: 'repeat' | 'clamp';
  /** Default on. */
  mipmaps?: boolean;
  /** Default 1. */
  anisotropy?: number;
}

/** Render settings. The numbers of the blend factors and the depth test are WebGL constants. */
export interface RenderStateValues {
  /** Drawing order, lowest first: 1000 sky, 2000 opaque, 2450 cut-out, 3000 transparent. */
  renderQueue: number;
  /** Faces that aren't drawn: 0 none, 1 front, 2 back. */
  cull: number;
  /** 0 off, 1 on. */
  blend: number;
  /** Factors for the new and the existing colour: 0 zero, 1 one, 770 source alpha, 771 one minus source alpha. */
  blendSrc: number;
  blendDst: number;
  /** 0 off, 513 less, 514 equal, 515 less or equal, 516 greater, 519 always. */
  depthTest: number;
  depthWrite: boolean;
  alphaTest: boolean;
}

/** Paths of the six images of a sky, relative to this file. "left" is the side at +x. */
export interface SkyFile {
  front: string;
  back: string;
  left: string;
  right: string;
  up: string;
  down: string;
}
