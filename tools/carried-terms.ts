import { existsSync } from 'node:fs';
import type { Plugin } from 'vite';

const PACKAGE = /.*node_modules\/((?:@[^/]+\/)?[^/]+)\//;

/** Refuses a script that carries a package without its terms: the page takes those of `licenses` along. */
export function carriedTerms(): Plugin {
  return {
    name: 'carried-terms',
    generateBundle(_options, bundle) {
      for (const chunk of Object.values(bundle)) {
        if (chunk.type !== 'chunk') continue;
        for (const [file, { renderedLength }] of Object.entries(chunk.modules)) {
          const name = renderedLength > 0 && PACKAGE.exec(file)?.[1];
          if (name && !existsSync(`licenses/${name}.txt`))
            this.error(`licenses/${name}.txt is missing: ${chunk.fileName} carries '${name}'`);
        }
      }
    },
  };
}
