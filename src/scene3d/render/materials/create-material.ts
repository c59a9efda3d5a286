import type { MaterialFile } from '../../files/material-file';
import { type Texture, withOptions } from '../textures';
import { isBuiltInKind, PlainMaterial } from './kinds';
import type { Material } from './material';

/** Material classes of the game by the type names of their files. */
export const materialClasses = new Map<string, new () => Material>();

/** Looked up at every call, in this order: the framework puts its own steps in here. */
export const materialSteps = {
  /** Brings the file into the form that the classes read; it may change the type. */
  read(file: MaterialFile): MaterialFile {
    return file;
  },
  /** Readies the class of a material file; `next` may run later. */
  prepare(_type: string, next: () => void): void {
    next();
  },
};

/** `textures` are those of the file's entries, in their order; null where a picture failed. */
export function createMaterial(file: MaterialFile, textures: (Texture | null)[]): Material {
  const MaterialClass = materialClasses.get(file.type);
  if (!MaterialClass && !isBuiltInKind(file.type)) return createFallback(file, textures);
  const material = MaterialClass ? new MaterialClass() : PlainMaterial.of(file.type as 'Lit');
  material.name = file.name;
  file.textures?.forEach((entry, i) => {
    const texture = textures[i];
    if (texture) write(material, entry.name, withOptions(texture, entry));
  });
  for (const [name, value] of Object.entries(file.vectors ?? {})) write(material, name, value);
  for (const [name, value] of Object.entries(file.values ?? {})) write(material, name, value);
  for (const name of file.defines ?? []) material.setDefine(name, true);
  if (file.state) material.setState(file.state);
  return material;
}

/** The class is missing, for example because its programs did not load: plain lit colours keep the game going. */
function createFallback(file: MaterialFile, textures: (Texture | null)[]): Material {
  console.warn(`Material "${file.name}" has the unknown type "${file.type}"`);
  const material = PlainMaterial.of('Lit');
  material.name = file.name;
  if (textures[0]) material.setTexture('albedoTexture', textures[0]);
  return material;
}

/** Through the class's own member where it has one: that may switch defines, too. */
function write(material: Material, name: string, value: Texture | number | number[]): void {
  if (name in material) (material as unknown as Record<string, unknown>)[name] = value;
  else if (typeof value === 'number') material.setNumber(name, value);
  else if (Array.isArray(value)) material.setVector(name, value);
  else material.setTexture(name, value);
}
