import {
  ClampToEdgeWrapping,
  CompressedCubeTexture,
  type CompressedPixelFormat,
  CompressedTexture,
  CubeTexture,
  DataTexture,
  LinearFilter,
  LinearMipmapLinearFilter,
  NoColorSpace,
  RepeatWrapping,
  Texture,
} from 'three';
import { CompressedPicture } from '../../engine';
import type { TextureEntry } from '../files/material-file';
import { firstUploads } from './first-uploads';

export type { Texture };

/** Decoded pictures that a texture can be made from. */
export type Picture =
  HTMLImageElement | ImageBitmap | HTMLCanvasElement | OffscreenCanvas | CompressedPicture;

type Options = Omit<TextureEntry, 'name' | 'path'>;

/** Creates a texture without colour conversion. v = 0 is the picture's lower edge or, if compressed, its first row. */
export function createTexture(picture: Picture): Texture {
  const texture = picture instanceof CompressedPicture ? compressedTexture(picture) : new Texture(picture);
  applyOptions(texture, {});
  // Bitmaps were already flipped while they were decoded.
  if ('close' in picture) texture.flipY = false;
  texture.colorSpace = NoColorSpace;
  texture.needsUpdate = true;
  return texture;
}

function compressedTexture({ width, height, format, levels }: CompressedPicture): Texture {
  const mipmaps = levels.map((data, i) => ({ data, width: width >> i || 1, height: height >> i || 1 }));
  return new CompressedTexture(mipmaps, width, height, format as CompressedPixelFormat);
}

const variants = new WeakMap<Texture, Map<string, Texture>>();
const originals = new WeakMap<Texture, Texture>();

/** The loaded texture from which `withOptions` made this variant, or the texture itself. */
export const originalOf = (texture: Texture): Texture => originals.get(texture) ?? texture;

/** Variant of a texture with a material's wrapping, mipmaps and anisotropy. Equal options share one variant. */
export function withOptions(texture: Texture, { wrap, mipmaps, anisotropy }: Options): Texture {
  if (texture instanceof CubeTexture || texture instanceof CompressedCubeTexture) return texture;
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

/** Frees the GPU memory of a texture and its variants. */
export function freeTexture(texture: Texture): void {
  for (const used of [texture, ...(variants.get(texture)?.values() ?? [])]) {
    firstUploads.remove(used);
    used.dispose();
  }
}

function applyOptions(texture: Texture, { wrap, mipmaps, anisotropy }: Options): void {
  texture.wrapS = texture.wrapT = wrap === 'clamp' ? ClampToEdgeWrapping : RepeatWrapping;
  const isCompressed = texture instanceof CompressedTexture;
  const hasLevels = (mipmaps ?? true) && (!isCompressed || texture.mipmaps.length > 1);
  texture.generateMipmaps = hasLevels && !isCompressed;
  texture.minFilter = hasLevels ? LinearMipmapLinearFilter : LinearFilter;
  texture.anisotropy = anisotropy ?? 1;
}

/** Expects the faces in the order +x, -x, +y, -y, +z, -z: left, right, up, down, front, back of a sky file. */
export function createCubeTexture(faces: Picture[]): Texture {
  const [first] = faces;
  const texture =
    first instanceof CompressedPicture
      ? new CompressedCubeTexture(faces.map(createTexture), first.format as CompressedPixelFormat)
      : new CubeTexture(faces as HTMLImageElement[]);
  texture.colorSpace = NoColorSpace;
  texture.needsUpdate = true;
  return texture;
}

/** White pixel, used in place of textures that a material doesn't have. */
export const white: Texture = plainTexture(255);

function plainTexture(value: number): Texture {
  const texture = new DataTexture(new Uint8Array([value, value, value, 255]), 1, 1);
  texture.needsUpdate = true;
  return texture;
}
