import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { type BuildOptions, build, type InlineConfig } from 'vite';
import { carriedTerms } from './carried-terms';
import { type Published, scriptBorders } from './script-borders';
import { type Script, scriptFile } from './scripts';

/** Tells the browser to compile every function as it loads; else the first gate of a run waits for its own. */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad';

const KEPT = { keepNames: { class: true, function: false } };

/** Scripts are built in their order: each needs the export names of those before it. */
export async function bundleScript(
  script: Script,
  page: string,
  published: Published,
  readable: boolean,
): Promise<void> {
  const config = classicScript(
    join('src', script.folder, 'index.ts'),
    script.global,
    scriptFile(script),
    page,
    readable,
  );
  if (!script.library) {
    const minify = script.named && !readable ? { compress: KEPT, mangle: KEPT } : undefined;
    config.build.rolldownOptions = { output: { postBanner: COMPILE_ALL, minify, extend: script.joins } };
  }
  await build({ ...config, plugins: [scriptBorders(script, published), carriedTerms()] });
}

/** The start page's own small scripts: one file each. */
export async function bundleBoot(page: string, readable: boolean): Promise<void> {
  const files = readdirSync('src/boot').filter((file) => file.endsWith('.ts') && !file.includes('.test.'));
  for (const file of files)
    await build(classicScript(join('src/boot', file), 'Boot', file.replace(/ts$/, 'js'), page, readable));
}

function classicScript(
  entry: string,
  name: string,
  file: string,
  page: string,
  readable: boolean,
): InlineConfig & { build: BuildOptions } {
  return {
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    build: {
      outDir: page,
      emptyOutDir: false,
      target: 'es2020',
      reportCompressedSize: false,
      sourcemap: readable && 'inline',
      ...(readable ? { minify: false } : {}),
      lib: { entry, name, formats: ['iife'], fileName: () => file },
    },
  };
}
