import { classes, loader, unlessDamaged } from '../../engine';
import type { Node3D } from '../tree/node';
import { buildHierarchy } from './build-hierarchy';
import { type ComponentRecord, type HierarchyFile, hierarchyFormat, type NodeRecord } from './hierarchy-file';

/** Fields of nodes and components that name other files. */
const fileFields = ['mesh', 'material', 'materials', 'sky', 'poses'];

/** A component class may have files of its own: this gives their paths, and `_parse` finds them loaded. */
interface FilesOfComponent {
  filesOf?(record: ComponentRecord): string[];
}

/** Loads what a file of nodes names, then builds it. Pools clone the result, scenes are used themselves. */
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

/** Path for the loader of a file that another one names; `url` is the loader's address of that other file. */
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
