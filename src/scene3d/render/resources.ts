import { bitmapOf, type DecodedPicture, loader, unlessDamaged } from '../../engine';
import { isContainer, kindOf } from '../files/binary-container';
import { besideFile } from '../files/load-hierarchy';
import type { MaterialFile, SkyFile } from '../files/material-file';
import { decodeMesh } from '../files/mesh-file';
import { decodePoses } from '../files/pose-file';
import { firstUploads } from './first-uploads';
import { createMaterial, materialSteps } from './materials/create-material';
import { Mesh } from './mesh';
import { PoseSet } from './pose-set';
import { createCubeTexture, createTexture, type Picture, type Texture } from './textures';

type Done = (made: unknown | null) => void;

/** Decodes meshes and poses; any other file stays an `ArrayBuffer`. */
export function loadBytes(bytes: ArrayBuffer, _url: string, done: Done): void {
  if (!isContainer(bytes)) done(bytes);
  else if (kindOf(bytes) === 'mesh') done(new Mesh(decodeMesh(bytes)));
  else done(new PoseSet(decodePoses(bytes)));
}

/** Creates a texture from a picture, or a cube texture from the six pictures of a sky. */
export function loadTexture(content: Picture | SkyFile, url: string, done: Done): void {
  if (!isSky(content)) {
    done(createTexture(content));
    return;
  }
  const { left, right, up, down, front, back } = content;
  const faces = [left, right, up, down, front, back].map((path) => besideFile(url, path));
  loader.load(
    faces,
    (pictures) => {
      if (allThere(pictures)) void decodeFaces(pictures).then((faces) => done(createCubeTexture(faces)));
      else done(null);
    },
    undefined,
    'image',
  );
}

/** Loads the textures of a material and prepares its class, then creates the material. */
export function loadMaterial(content: MaterialFile, url: string, done: Done): void {
  const file = materialSteps.read(content);
  const paths = (file.textures ?? []).map((entry) => besideFile(url, entry.path));
  loader.load(paths, (textures) =>
    materialSteps.prepare(file.type, () => {
      const material = unlessDamaged(url, () => createMaterial(file, textures as (Texture | null)[]));
      if (material) firstUploads.add(material.values.textures());
      done(material);
    }),
  );
}

function isSky(content: Picture | SkyFile): content is SkyFile {
  return 'front' in content;
}

/** Decodes each picture only once, as most skies use the same one on several sides. */
function decodeFaces(images: DecodedPicture[]): Promise<Picture[]> {
  const faces = new Map<DecodedPicture, Promise<Picture>>();
  for (const image of new Set(images)) faces.set(image, bitmapOf(image));
  return Promise.all(images.map((image) => faces.get(image)!));
}

function allThere(pictures: unknown): pictures is DecodedPicture[] {
  return (pictures as (DecodedPicture | null)[]).every((picture) => picture !== null);
}
