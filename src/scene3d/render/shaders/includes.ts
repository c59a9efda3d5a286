/** Shader code by file name, for lines such as `#include "File.glsl"`. */
const includes = new Map<string, string>();

/** Adds an include file, unless there already is one of this name. */
export function addInclude(file: string, text: string): void {
  if (!includes.has(file)) includes.set(file, text);
}

export function hasInclude(file: string): boolean {
  return includes.has(file);
}

/** Replaces `#include` lines by the files' text, recursively. Each file is inserted only once. */
export function resolveIncludes(program: string, used: Set<string> = new Set()): string {
  return program.replace(/^[ \t]*#include "([^"]+)".*$/gm, (_line, file: string) => {
    if (used.has(file)) return '';
    used.add(file);
    const text = includes.get(file);
    if (text === undefined) throw new Error(`A program names the unknown include "${file}"`);
    return resolveIncludes(text, used);
  });
}
