import { readFileSync } from 'node:fs';
import { join, posix } from 'node:path';
import * as W from '../../framework';
import {
  createMaterial,
  decodeMesh,
  type Material,
  type MaterialFile,
  Mesh,
  materialSteps,
  type NodeRecord,
  PlainMaterial,
  SHADER_TEXT_FILE,
  variantsOf,
  white,
} from '../../scene3d';
import { contentFolder } from '../kit/content-group';
import { RESOURCE_FILES, resourcePath } from '../registry';

/** Resource id of the grey material of fallen soldiers. Only skinned meshes use it. */
const FALLEN = 5101;

type Variant = [shader: string, pass: number, ...defines: string[]];

/** Lists the shader variants that each resource needs, so that the game can compile them before showing it. */
export function shaderVariants(): W.VariantLists {
  readyMaterials();
  const s: string[] = [];
  const d: string[] = [];
  const l: number[][] = [];
  const place = (names: string[], name: string) =>
    names.includes(name) ? names.indexOf(name) : names.push(name) - 1;
  for (const [id, , file] of RESOURCE_FILES) {
    const variants = new Map(variantsFor(id, file).map((variant) => [variant.join(), variant]));
    for (const [shader, pass, ...defines] of variants.values())
      l.push([id, place(s, shader), 0, pass, ...defines.map((name) => place(d, name))]);
  }
  return { s, d, l };
}

function variantsFor(id: number, file: string): Variant[] {
  if (file.endsWith('.lmat')) return drawnWith(resourcePath(id), id === FALLEN ? ['a_Skin'] : []);
  if (!/\.l[hs]$/.test(file)) return [];
  const path = resourcePath(id);
  return drawnBy(json<{ root: NodeRecord }>(path).root, path);
}

function drawnBy({ type, props = {}, child = [] }: NodeRecord, path: string): Variant[] {
  const { mesh, materials = [], material, sky } = props;
  const inputs = mesh ? inputsOf(posix.join(posix.dirname(path), mesh)) : [];
  const own = [...materials, material, sky]
    .filter((name) => name !== undefined)
    .flatMap((name) => drawnWith(posix.join(posix.dirname(path), name), inputs));
  // Skinned meshes also draw a shadow under the feet, with a shader that isn't in `materials`.
  if (type === 'SkinnedMeshSprite3D') own.push(['FootShadow', 0]);
  return [...own, ...child.flatMap((record) => drawnBy(record, path))];
}

function drawnWith(path: string, inputs: readonly string[]): Variant[] {
  const material = materialAt(path);
  return variantsOf(material, (input) => inputs.includes(input)).map(([pass, defines]) => [
    material.shaderName,
    pass,
    ...defines.sort(),
  ]);
}

const inputsOf = remembered((path): string[] => {
  const mesh = new Mesh(decodeMesh(read(path)));
  return ['a_Skin', 'a_Color', 'a_Uv1'].filter((input) => mesh.has(input));
});

const materialAt = remembered((path): Material => {
  const file = json<MaterialFile>(path);
  let made!: Material;
  materialSteps.prepare(file.type, () => {
    made = createMaterial(file, file.textures?.map(() => white) ?? []);
  });
  return made;
});

/** Registers all shaders in the game's order: first the built-in ones, then its own. */
function readyMaterials(): void {
  W.Sh.IS();
  PlainMaterial.of('Lit');
  W.Sh._PoS(read(SHADER_TEXT_FILE).toString());
}

const read = (path: string): Buffer => readFileSync(join(contentFolder, path));
const json = <T>(path: string): T => JSON.parse(read(path).toString());

/** Returns a function that calls `make` once for each path and caches the result. */
function remembered<T>(make: (path: string) => T): (path: string) => T {
  const made = new Map<string, T>();
  return (path) => {
    const known = made.get(path) ?? make(path);
    made.set(path, known);
    return known;
  };
}
