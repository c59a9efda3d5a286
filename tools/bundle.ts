import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { build, type InlineConfig, type Rolldown } from 'vite';
import { carriedTerms } from './carried-terms';
import { type Published, scriptBorders } from './script-borders';
import { type Script, scriptFile } from './scripts';

/**
 * Makes the browser compile all functions while loading. Otherwise the game would stutter at the first gate, while the
 * code for gates is compiled.
 */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad';
const KEEP_CLASS_NAMES = { keepNames: { class: true, function: false } };

/** Bundles one script. Must be called in the order of `scripts`, as each needs the export names of the earlier ones. */
export async function bundleScript(
  script: Script,
  page: string,
  published: Published,
  readable: boolean,
): Promise<void> {
  const { folder, global, library, named, joins } = script;
  const output: Rolldown.OutputOptions = {
    postBanner: library ? '' : COMPILE_ALL,
    minify: named && !readable ? { compress: KEEP_CLASS_NAMES, mangle: KEEP_CLASS_NAMES } : undefined,
    extend: joins,
  };
  const entry = join('src', folder, 'index.ts');
  await build({
    ...classicScript(entry, global, scriptFile(script), page, readable, output),
    plugins: [scriptBorders(script, published), carriedTerms()],
  });
}

/** Bundles the small scripts of the start page, each into a file of its own. */
export async function bundleBoot(page: string, readable: boolean): Promise<void> {
  const files = readdirSync('src/boot').filter((file) => file.endsWith('.ts') && !file.includes('.test.'));
  for (const file of files)
    await build({
      ...classicScript(join('src/boot', file), 'Boot', file.replace(/ts$/, 'js'), page, readable),
      plugins: [carriedTerms()],
    });
}

function classicScript(
  entry: string,
  name: string,
  file: string,
  page: string,
  readable: boolean,
  output: Rolldown.OutputOptions = {},
): InlineConfig {
  return {
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    // Keeps the 2D library from loading the browser's tables for combined characters, which our texts don't have.
    define: { 'Intl.Segmenter': 'undefined' },
    build: {
      outDir: page,
      emptyOutDir: false,
      target: 'es2019',
      reportCompressedSize: false,
      sourcemap: readable && 'inline',
      ...(readable ? { minify: false } : {}),
      rolldownOptions: { output },
      lib: { entry, name, formats: ['iife'], fileName: () => file },
    },
  };
}
