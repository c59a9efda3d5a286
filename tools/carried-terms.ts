import { existsSync } from 'node:fs';
import type { Plugin } from 'vite';

const PACKAGE = /.*node_modules\/((?:@[^/]+\/)?[^/]+)\//;

/** Fails the build if a script includes a package whose licence text is missing in `licenses`. */
export function carriedTerms(): Plugin {
  return {
    name: 'carried-terms',
    generateBundle(_options, bundle) {
      for (const chunk of Object.values(bundle)) {
        if (chunk.type !== 'chunk') continue;
        for (const [file, { renderedLength }] of Object.entries(chunk.modules)) {
          const name = renderedLength > 0 && PACKAGE.exec(file)?.[1];
          if (name && !existsSync(`licenses/${name}.txt`))
            this.error(`licenses/${name}.txt is missing: ${chunk.fileName} includes the package '${name}'`);
        }
      }
    },
  };
}
