import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { build, type InlineConfig, type Rolldown } from 'vite';
import { carriedTerms } from './carried-terms';
import { type Published, scriptBorders } from './script-borders';
import { type Script, scriptFile } from './scripts';

/** Tells the browser to compile every function as it loads; else the first gate of a run waits for its own. */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad';
const KEEP_CLASS_NAMES = { keepNames: { class: true, function: false } };

/** Scripts are built in their order: each needs the export names of those before it. */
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

/** The start page's own small scripts: one file each. */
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
    // The 2D library would load the browser's tables for joined letters with it, which our texts have none of.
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
