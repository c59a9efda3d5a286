import { existsSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';
import type { Plugin } from 'vite';
import { type Script, scripts } from './scripts';

const source = resolve('src');
const door = '\0script:';

/** Contents of the scripts that are already built. */
export interface Published {
  /** Export names by script folder. */
  names: Map<string, string[]>;
  /** Folder of the script that contains each package. No second script may bundle the same package. */
  packages: Map<string, string>;
}

/** Replaces imports from earlier scripts by reads of their globals, and rejects all other imports between scripts. */
export function scriptBorders(script: Script, published: Published): Plugin {
  return {
    name: 'script-borders',
    enforce: 'pre',
    resolveId(id, importer) {
      if (!importer) return null;
      const from = relative(source, importer);
      if (from.startsWith('..')) return null;
      if (!id.startsWith('.')) {
        const problem = packageProblem(id, script.folder, published.packages);
        return problem ? this.error(`${from}: ${problem}`) : null;
      }
      const target = relative(source, resolve(dirname(importer), id));
      const folder = target.split(sep)[0];
      if (folder === script.folder) return null;
      const problem = borderProblem(script.folder, target);
      return problem ? this.error(`${from}: ${problem}`) : door + folder;
    },
    load(id) {
      if (!id.startsWith(door)) return null;
      const folder = id.slice(door.length);
      const global = scripts.find((other) => other.folder === folder)?.global;
      const names = published.names.get(folder) ?? [];
      return names
        .map((name) => `export const ${name} = /* @__PURE__ */ (() => ${global}.${name})();`)
        .join('\n');
    },
    generateBundle(_options, bundle) {
      for (const chunk of Object.values(bundle))
        if (chunk.type === 'chunk' && chunk.isEntry) published.names.set(script.folder, chunk.exports);
    },
  };
}

/** Describes why a script must not import this path (relative to src/); null if it may. */
export function borderProblem(importer: string, target: string): string | null {
  const [folder, ...inner] = target.split(sep);
  const place = scripts.findIndex((other) => other.folder === folder);
  if (place < 0) return `'${target}' belongs to no script`;
  if (place > scripts.findIndex((other) => other.folder === importer))
    return `'${folder}' is loaded after '${importer}'`;
  if (inner.length > 0 && inner.join('/') !== 'index')
    return `'${target}' is internal to '${folder}': import its index`;
  return null;
}

function packageProblem(id: string, folder: string, owners: Map<string, string>): string | null {
  const name = id.startsWith('@') ? id.split('/').slice(0, 2).join('/') : id.split('/')[0];
  if (!existsSync(join('node_modules', name))) return `unknown package '${name}'`;
  const owner = owners.get(name);
  if (owner && owner !== folder) return `'${name}' is already part of '${owner}'`;
  owners.set(name, folder);
  return null;
}
