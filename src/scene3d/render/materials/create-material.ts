import type { MaterialFile } from '../../files/material-file';
import { type Texture, withOptions } from '../textures';
import { isBuiltInKind, PlainMaterial } from './kinds';
import type { Material } from './material';

/** Material classes of the game, by the `type` in material files. */
export const materialClasses = new Map<string, new () => Material>();

/** Steps of loading a material, in this order. The framework replaces them: always call them through this object. */
export const materialSteps = {
  /** Converts the content of a material file to what the material classes expect. May change the material's `type`. */
  read(file: MaterialFile): MaterialFile {
    return file;
  },
  /** Builds the class of a material type if necessary, then calls `next`, possibly after loading files. */
  prepare(_type: string, next: () => void): void {
    next();
  },
};

/** Creates a material from its file. `textures` has an entry for each texture in the file, null if loading failed. */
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

/** Plain lit material for a file whose class is missing, for example because its shaders didn't load. */
function createFallback(file: MaterialFile, textures: (Texture | null)[]): Material {
  console.warn(`Material "${file.name}" has the unknown type "${file.type}"`);
  const material = PlainMaterial.of('Lit');
  material.name = file.name;
  if (textures[0]) material.setTexture('albedoTexture', textures[0]);
  return material;
}

/** Sets a value of a material, through the setter of this name if the class has one, as it may also switch defines. */
function write(material: Material, name: string, value: Texture | number | number[]): void {
  if (name in material) (material as unknown as Record<string, unknown>)[name] = value;
  else if (typeof value === 'number') material.setNumber(name, value);
  else if (Array.isArray(value)) material.setVector(name, value);
  else material.setTexture(name, value);
}
