import { classes, loader, unlessDamaged } from '../../engine';
import type { Node3D } from '../tree/node';
import { buildHierarchy } from './build-hierarchy';
import { type ComponentRecord, type HierarchyFile, hierarchyFormat, type NodeRecord } from './hierarchy-file';

/** Fields of nodes and components that hold paths of other files. */
const fileFields = ['mesh', 'material', 'materials', 'sky', 'poses'];

/** Component class. `filesOf` returns the paths of files to load before the component is created. */
interface FilesOfComponent {
  filesOf?(record: ComponentRecord): string[];
}

/** Loads all files that a node tree refers to, builds the tree and passes it to `done`; null if the file is damaged. */
export function loadHierarchy(file: HierarchyFile, url: string, done: (root: Node3D | null) => void): void {
  if (file.format !== hierarchyFormat) throw new Error(`unknown format ${file.format}`);
  const paths = [...namedFiles(file.root)];
  loader.load(
    paths.map((path) => besideFile(url, path)),
    (loaded) => {
      const resources = new Map(paths.map((path, i) => [path, (loaded as unknown[])[i]]));
      const resource = (path?: string) => resources.get(path ?? '') ?? null;
      done(unlessDamaged(url, () => buildHierarchy(file.root, resource)));
    },
  );
}

/** Resolves `path`, which is relative to the file at `url`. */
export const besideFile = (url: string, path: string): string => loader.formatter.beside(url, path);

function namedFiles(record: NodeRecord, found = new Set<string>()): Set<string> {
  for (const holder of [record.props ?? {}, ...(record.components ?? [])]) {
    for (const field of fileFields) {
      const named = (holder as Record<string, string | string[] | undefined>)[field];
      for (const path of typeof named === 'string' ? [named] : (named ?? [])) found.add(path);
    }
  }
  for (const component of record.components ?? []) {
    const type = classes.find(component.type) as FilesOfComponent | undefined;
    for (const path of type?.filesOf?.(component) ?? []) found.add(path);
  }
  for (const child of record.child ?? []) namedFiles(child, found);
  return found;
}
