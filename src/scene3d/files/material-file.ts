/**
 * A material file (JSON). Values are applied after the defaults of the material's class, so a file needs to name
 * only what differs from them.
 */
export interface MaterialFile {
  /** Material class: one of the built-in kinds or a class of the game such as `ToonLite1`. */
  type: string;
  name: string;
  state?: Partial<RenderStateValues>;
  textures?: TextureEntry[];
  /** Up to four numbers each, colours 0 to 1. */
  vectors?: Record<string, number[]>;
  /** Numbers, and switches as 0 or 1. */
  values?: Record<string, number>;
  defines?: string[];
}

export type BuiltInKind = 'Lit' | 'Unlit' | 'Standard' | 'Effect' | 'SkyBox' | 'Particle' | 'Trail';

export interface TextureEntry {
  /** Slot of the material, such as "albedoTexture" or "_BaseColor". */
  name: string;
  /** Picture, or the face list of a sky (`SkyFile`), relative to the material file. */
  path: string;
  /** "repeat" when left out. */
  wrap?: 'repeat' | 'clamp';
  /** On when left out. */
  mipmaps?: boolean;
  /** 1 when left out. */
  anisotropy?: number;
}

/** Numbers of the graphics interface, as material files and material classes carry them. */
export interface RenderStateValues {
  /** 1000 sky, 2000 opaque, 2450 cut-out, 3000 transparent; lower ones draw first. */
  renderQueue: number;
  /** 0 none, 1 front faces, 2 back faces. */
  cull: number;
  /** 0 off, 1 on. */
  blend: number;
  /** 0 zero, 1 one, 770 source alpha, 771 one minus source alpha. */
  blendSrc: number;
  blendDst: number;
  /** 0 off, 513 less, 514 equal, 515 less or equal, 516 greater, 519 always. */
  depthTest: number;
  depthWrite: boolean;
  alphaTest: boolean;
}

/** The six pictures of a sky, relative to the file; "left" shows what lies towards +x. */
export interface SkyFile {
  front: string;
  back: string;
  left: string;
  right: string;
  up: string;
  down: string;
}
