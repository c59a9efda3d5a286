import { encodeMesh } from '../../scene3d';
import { relativePath } from '../materials/paths';
import { groupFolder } from '../registry';
import type { MeshTable } from './mesh-rows';
import { type NodePlace, PieceMesh } from './piece-mesh';
import { RUNNER_MESHES } from './runner-meshes';
import { TOWER_MESHES } from './tower-meshes';
import { WAR_MESHES } from './war-meshes';

/** Meshes by the content group that contains their files. Objects in other groups can use them too. */
const TABLES = { runner: RUNNER_MESHES, war: WAR_MESHES, tower: TOWER_MESHES } satisfies Record<
  string,
  MeshTable
>;

type Tables = typeof TABLES;
type NamesOf<Kind extends keyof MeshTable> = {
  [Group in keyof Tables]: keyof Tables[Group][Kind];
}[keyof Tables];
export type FittedMesh = NamesOf<'fitted'>;
export type MeshName = FittedMesh | NamesOf<'plain'>;

const groups = Object.entries<MeshTable>(TABLES);

function meshPath(name: string): string {
  const owner = groups.find(([, { plain, fitted }]) => name in plain || name in fitted);
  if (!owner) throw new Error(`no mesh is called "${name}"`);
  return `${groupFolder(owner[0])}meshes/${name}.mesh`;
}

/** Path of a mesh relative to a content file, e.g. `mesh('res/runner/pieces/saw.lh', 'prop_Saw')`. */
export const mesh = (from: string, name: MeshName): string => relativePath(from, meshPath(name));

/** Position, rotation and scale of the node for which a mesh is built. */
export const placeFor = (name: FittedMesh): NodePlace =>
  groups.map(([, { fitted }]) => fitted[name]).find(Boolean)!.place;

/** Builds the mesh files of a group. Paths are relative to the page. */
export function* meshFiles(group: keyof Tables): Generator<[path: string, content: Uint8Array]> {
  const { plain, fitted }: MeshTable = TABLES[group];
  for (const [name, build] of Object.entries(plain)) yield [meshPath(name), encodeMesh(build(name).source)];
  for (const [name, { build, place }] of Object.entries(fitted)) {
    const made = new PieceMesh(name);
    build(made);
    yield [meshPath(name), made.file(place)];
  }
}
