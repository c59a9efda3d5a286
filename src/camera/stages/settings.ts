/** Takes over the plain values of these names from a scene file's record or another stage, as far as it has them. */
export function takeSettings(to: object, from: object, names: readonly string[]): void {
  const values = from as Record<string, unknown>;
  for (const name of names) {
    if (values[name] !== undefined) (to as Record<string, unknown>)[name] = values[name];
  }
}
