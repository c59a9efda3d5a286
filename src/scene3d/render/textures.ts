import {
  ClampToEdgeWrapping,
  CubeTexture,
  DataTexture,
  LinearFilter,
  LinearMipmapLinearFilter,
  NoColorSpace,
  RepeatWrapping,
  Texture,
} from 'three';
import type { TextureEntry } from '../files/material-file';
import { firstUploads } from './first-uploads';

export type { Texture };

/** Pictures as the browser decodes them. */
export type Picture = HTMLImageElement | ImageBitmap | HTMLCanvasElement | OffscreenCanvas;

type Options = Omit<TextureEntry, 'name' | 'path'>;

/** The colours of the picture are used as they stand; v counts from its lower edge. */
export function createTexture(picture: Picture): Texture {
  const texture = new Texture(picture);
  applyOptions(texture, {});
  texture.colorSpace = NoColorSpace;
  texture.needsUpdate = true;
  return texture;
}

const variants = new WeakMap<Texture, Map<string, Texture>>();
const originals = new WeakMap<Texture, Texture>();

/** The texture as it was loaded. */
export const originalOf = (texture: Texture): Texture => originals.get(texture) ?? texture;

/** The same picture as a material wants it; those that want the same share one texture. */
export function withOptions(texture: Texture, { wrap, mipmaps, anisotropy }: Options): Texture {
  if (texture instanceof CubeTexture) return texture;
  const key = `${wrap ?? 'repeat'} ${mipmaps ?? true} ${anisotropy ?? 1}`;
  if (key === 'repeat true 1') return texture;
  const known = variants.get(texture) ?? new Map<string, Texture>();
  variants.set(texture, known);
  let variant = known.get(key);
  if (!variant) {
    variant = texture.clone();
    applyOptions(variant, { wrap, mipmaps, anisotropy });
    variant.needsUpdate = true;
    known.set(key, variant);
    originals.set(variant, texture);
  }
  return variant;
}

/** Frees the picture on the graphics chip, in all its variants. */
export function freeTexture(texture: Texture): void {
  for (const used of [texture, ...(variants.get(texture)?.values() ?? [])]) {
    firstUploads.remove(used);
    used.dispose();
  }
}

function applyOptions(texture: Texture, { wrap, mipmaps, anisotropy }: Options): void {
  texture.wrapS = texture.wrapT = wrap === 'clamp' ? ClampToEdgeWrapping : RepeatWrapping;
  texture.generateMipmaps = mipmaps ?? true;
  texture.minFilter = texture.generateMipmaps ? LinearMipmapLinearFilter : LinearFilter;
  texture.anisotropy = anisotropy ?? 1;
}

/** Faces in the order +x, -x, +y, -y, +z, -z; "left" of a sky file is +x. */
export function createCubeTexture(faces: Picture[]): Texture {
  const texture = new CubeTexture(faces as HTMLImageElement[]);
  texture.colorSpace = NoColorSpace;
  texture.needsUpdate = true;
  return texture;
}

/** Stands in for a picture that a material does not have. */
export const white: Texture = plainTexture(255);

function plainTexture(value: number): Texture {
  const texture = new DataTexture(new Uint8Array([value, value, value, 255]), 1, 1);
  texture.needsUpdate = true;
  return texture;
}
