import type { BuiltInKind, MaterialFile, RenderStateValues, Rgba } from '../../scene3d';
import { relativePath, resourceFile } from './paths';

/** A material file and its path relative to the page. */
export interface MaterialRow {
  path: string;
  file: MaterialFile;
}

/** Optional values of a material. What is left out keeps the default of the material type. */
export interface Look {
  /** Texture as "group/file", e.g. "runner/road4.jpg". */
  picture?: string;
  color?: Rgba;
  intensity?: number;
  /** Specular colour, only for lit materials; no highlight by default. */
  specular?: Rgba;
  /** Repeats of the texture in x and y, then its offset from the bottom left. */
  tiling?: [across: number, up: number, offsetX?: number, offsetY?: number];
}

const CUT_OUT: Partial<RenderStateValues> = { renderQueue: 2450, alphaTest: true };
const BLENDED: Partial<RenderStateValues> = {
  renderQueue: 3000,
  blend: 1,
  blendSrc: 770,
  blendDst: 771,
  depthWrite: false,
};

/** Creates a material of a built-in type. `place` is "group/name" or "group/folder/name", as in `resourceFile`. */
function row(type: BuiltInKind, place: string, picture: string | undefined, slot: string): MaterialRow {
  const path = resourceFile(place, 'materials', '.lmat');
  const name = place.slice(place.lastIndexOf('/') + 1);
  const file: MaterialFile = { type, name };
  if (picture) {
    const from = resourceFile(picture, 'pictures');
    file.textures = [{ name: slot, path: relativePath(path, from) }];
  }
  return { path, file };
}

function surface(type: 'Lit' | 'Unlit' | 'Standard', place: string, look: Look): MaterialRow {
  const made = row(type, place, look.picture, 'albedoTexture');
  const { color, tiling, intensity, specular } = look;
  const vectors: MaterialFile['vectors'] = {};
  if (color) vectors.albedoColor = color;
  if (tiling) vectors.tilingOffset = fourOf(tiling);
  if (specular) vectors.specularColor = specular;
  if (Object.keys(vectors).length > 0) made.file.vectors = vectors;
  if (intensity !== undefined) made.file.values = { albedoIntensity: intensity };
  return made;
}

const fourOf = ([across, up, x = 0, y = 0]: NonNullable<Look['tiling']>) => [across, up, x, y];

export const lit = (place: string, look: Look) => surface('Lit', place, look);
export const unlit = (place: string, look: Look) => surface('Unlit', place, look);

/** Unlit material that only draws pixels whose opacity reaches the threshold. */
export function cutOut(place: string, picture: string, threshold = 0.5): MaterialRow {
  const made = surface('Unlit', place, { picture });
  made.file.state = CUT_OUT;
  made.file.values = { alphaTestValue: threshold };
  return made;
}

export function seeThrough({ path, file }: MaterialRow): MaterialRow {
  return { path, file: { ...file, state: BLENDED } };
}

export function glowing(place: string, look: Look, glow: Rgba, smoothness: number): MaterialRow {
  const made = surface('Standard', place, look);
  made.file.values = { ...made.file.values, smoothness };
  made.file.vectors = { ...made.file.vectors, emissionColor: glow };
  return made;
}

/** Transparent material that is visible from both sides. */
export function water(
  place: string,
  { picture, color, tiling }: Required<Omit<Look, 'intensity' | 'specular'>>,
) {
  const made = row('Effect', place, picture, 'texture');
  made.file.vectors = { color, tilingOffset: fourOf(tiling) };
  return made;
}

/** Particle material. A tint of 0.5 keeps the texture's colours. `adds` turns on additive blending. */
export function particle(
  place: string,
  picture: string,
  tint: number | Rgba,
  { adds = false, tiling }: { adds?: boolean; tiling?: Look['tiling'] } = {},
): MaterialRow {
  const made = row('Particle', place, picture, 'texture');
  made.file.vectors = { color: typeof tint === 'number' ? [tint, tint, tint, 0.5] : tint };
  if (tiling) made.file.vectors.tilingOffset = fourOf(tiling);
  if (adds) {
    made.file.state = { blendDst: 1 };
    made.file.defines = ['ADDTIVEFOG'];
  }
  return made;
}

export function sky(place: string, cube: string, opacity: number): MaterialRow {
  const made = row('SkyBox', place, cube, 'textureCube');
  made.file.vectors = { tintColor: [0.5, 0.5, 0.5, opacity] };
  return made;
}
