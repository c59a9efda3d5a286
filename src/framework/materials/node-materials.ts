import { loader, type Vec4 } from '../../engine';
import { type Material, MeshRenderer, type Node3D, Shader, type Texture } from '../../scene3d';
import { Colors } from '../numbers/colors';

/** The materials of one node, and the way to it from the root by places among children. */
interface NodeMaterials {
  tree: number[];
  smats: Material[] | null;
}

/** Meshes, skinned ones and trails have one; other nodes nothing. */
export const rendererOf = (node: Node3D): MeshRenderer | null => node.getComponent(MeshRenderer);

export const sharedMaterialOf = (node: Node3D): Material | null => rendererOf(node)?.sharedMaterial ?? null;

export const sharedMaterialsOf = (node: Node3D): Material[] | null =>
  rendererOf(node)?.sharedMaterials ?? null;

/** For the node alone one record, even an empty one; `deep` gives all that have materials, parents first. */
export function readMaterials(node: Node3D, deep = false): NodeMaterials[] {
  const own = { tree: [], smats: sharedMaterialsOf(node) };
  if (!deep) return [own];
  const found: NodeMaterials[] = own.smats?.length ? [own] : [];
  node.children.forEach((child, i) => {
    for (const { tree, smats } of readMaterials(child, true)) found.push({ tree: [i, ...tree], smats });
  });
  return found;
}

/** Puts back what was read from this tree or another one of the same form. */
export function writeMaterials(root: Node3D, records: readonly NodeMaterials[]): void {
  for (const { tree, smats } of records) {
    const node = tree.reduce<Node3D | undefined>((above, place) => above?.children[place], root);
    if (node && smats) setSharedMaterial(node, smats);
  }
}

/** A list replaces all. Behaviours keep earlier lists to put them back: these never change. */
export function setSharedMaterial(node: Node3D, material: Material | readonly Material[], index = -1): void {
  const renderer = rendererOf(node);
  if (!renderer) return;
  if (!('id' in material)) renderer.sharedMaterials = [...material];
  else if (index < 0) renderer.sharedMaterial = material;
  else renderer.sharedMaterials = renderer.sharedMaterials.map((old, i) => (i === index ? material : old));
}

/** On the node and all below it that have one of the names. */
export function setSharedMaterialByName(node: Node3D, material: Material, names: readonly string[]): void {
  if (names.includes(node.name)) setSharedMaterial(node, material);
  for (const child of node.children) setSharedMaterialByName(child, material, names);
}

/** Once for each name, children first; `seen` collects the names. */
export function eachSharedMaterial(
  node: Node3D,
  caller: unknown,
  callback: (material: Material) => void,
  seen: string[] = [],
): void {
  for (const child of node.children) eachSharedMaterial(child, caller, callback, seen);
  for (const material of sharedMaterialsOf(node) ?? []) {
    if (seen.includes(material.name)) continue;
    seen.push(material.name);
    callback.call(caller, material);
  }
}

const PICTURES = ['albedoTexture', 'texture'];

/** The picture that a material of a built-in kind shows, and how it lies there. */
export function setMaterialTexture(
  material: Material,
  texture: Texture | null,
  tiling?: Vec4 | number[],
): void {
  const uniforms = Shader.find(material.shaderName)?.subShaders[0].uniforms ?? {};
  const name = PICTURES.find((picture) => picture in uniforms);
  if (!name) return;
  material.setTexture(name, texture);
  if (tiling) material.setVector('tilingOffset', tiling);
}

const COLORS = { albedo: 'albedoColor', color: 'color', emission: 'emissionColor' };

/** Of a node's own copy of the named material. A text is read as "#rrggbb". */
export function setMaterialColor(
  node: Node3D,
  name: string,
  kind: keyof typeof COLORS,
  value: Vec4 | number[] | string,
): void {
  const color = typeof value === 'string' ? (Colors.hex(value, true) as Vec4 | null) : value;
  if (color) ownCopy(node, name)?.setVector(COLORS[kind], color);
}

const TEXTURES = {
  tex: 'albedoTexture',
  a_tex: 'albedoTexture',
  n_tex: 'normalTexture',
  e_tex: 'texture',
};

/** Loads a picture into a node's own copy of the named material; `next` hears whether there was one. */
export function loadMaterialTexture(
  node: Node3D,
  name: string,
  kind: keyof typeof TEXTURES,
  url: string,
  next: (found: boolean) => void,
): void {
  const take = (texture: unknown) => {
    const material = texture && !node.destroyed ? ownCopy(node, name) : undefined;
    material?.setTexture(TEXTURES[kind], texture as Texture);
    next(material !== undefined);
  };
  loader.load(url, take, undefined, 'texture');
}

/** Makes the node's own copies. */
const ownCopy = (node: Node3D, name: string): Material | undefined =>
  rendererOf(node)?.materials.find((material) => material.name === `${name}(Instance)`);
