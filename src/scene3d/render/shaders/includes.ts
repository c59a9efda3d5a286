/** Texts that programs name as `#include "File.glsl"`. */
const includes = new Map<string, string>();

/** The first text of a name stays. */
export function addInclude(file: string, text: string): void {
  if (!includes.has(file)) includes.set(file, text);
}

export function hasInclude(file: string): boolean {
  return includes.has(file);
}

/** Puts the texts in, those named by other includes too; each file once. */
export function resolveIncludes(program: string, used: Set<string> = new Set()): string {
  return program.replace(/^[ \t]*#include "([^"]+)".*$/gm, (_line, file: string) => {
    if (used.has(file)) return '';
    used.add(file);
    const text = includes.get(file);
    if (text === undefined) throw new Error(`A program names the unknown include "${file}"`);
    return resolveIncludes(text, used);
  });
}
