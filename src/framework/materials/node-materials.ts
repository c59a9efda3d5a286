import { loader, type Vec4 } from '../../engine';
import { type Material, MeshRenderer, type Node3D, Shader, type Texture } from '../../scene3d';
import { Colors } from '../numbers/colors';

/** Materials of one node. `tree` is the path to the node from the root, as child indices. */
interface NodeMaterials {
  tree: number[];
  smats: Material[] | null;
}

/** Renderer of a node with a mesh or a trail; null for other nodes. */
export const rendererOf = (node: Node3D): MeshRenderer | null => node.getComponent(MeshRenderer);

export const sharedMaterialOf = (node: Node3D): Material | null => rendererOf(node)?.sharedMaterial ?? null;

export const sharedMaterialsOf = (node: Node3D): Material[] | null =>
  rendererOf(node)?.sharedMaterials ?? null;

/** Materials of a node. With `deep`, a record for each node in its tree that has materials, parents first. */
export function readMaterials(node: Node3D, deep = false): NodeMaterials[] {
  const own = { tree: [], smats: sharedMaterialsOf(node) };
  if (!deep) return [own];
  const found: NodeMaterials[] = own.smats?.length ? [own] : [];
  node.children.forEach((child, i) => {
    for (const { tree, smats } of readMaterials(child, true)) found.push({ tree: [i, ...tree], smats });
  });
  return found;
}

/** Restores materials read by `readMaterials`, on the same tree or on one with the same structure. */
export function writeMaterials(root: Node3D, records: readonly NodeMaterials[]): void {
  for (const { tree, smats } of records) {
    const node = tree.reduce<Node3D | undefined>((above, place) => above?.children[place], root);
    if (node && smats) setSharedMaterial(node, smats);
  }
}

/** Sets a node's material, or all of them from a list. Never changes the old list: scripts keep it to restore it. */
export function setSharedMaterial(node: Node3D, material: Material | readonly Material[], index = -1): void {
  const renderer = rendererOf(node);
  if (!renderer) return;
  if (!('id' in material)) renderer.sharedMaterials = [...material];
  else if (index < 0) renderer.sharedMaterial = material;
  else renderer.sharedMaterials = renderer.sharedMaterials.map((old, i) => (i === index ? material : old));
}

export function setSharedMaterialByName(node: Node3D, material: Material, names: readonly string[]): void {
  if (names.includes(node.name)) setSharedMaterial(node, material);
  for (const child of node.children) setSharedMaterialByName(child, material, names);
}

/** Calls the function once for each material name in a tree, children first. `seen` collects the names. */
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

/** Sets the main texture of a built-in material, and its tiling. */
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

/** Changes a colour of this node only, in its own copy of the named material. A string is read as "#rrggbb". */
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

/** Loads a texture into the node's own copy of a material. `next` gets false if texture or material is missing. */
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

/** The node's own copy of a material. The renderer creates these copies when its `materials` are read. */
const ownCopy = (node: Node3D, name: string): Material | undefined =>
  rendererOf(node)?.materials.find((material) => material.name === `${name}(Instance)`);
