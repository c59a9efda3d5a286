/** Copies the named values, unless undefined, from a scene file's record or from another stage. */
export function takeSettings(to: object, from: object, names: readonly string[]): void {
  const values = from as Record<string, unknown>;
  for (const name of names) {
    if (values[name] !== undefined) (to as Record<string, unknown>)[name] = values[name];
  }
}
