/** Values by name, such as the player's gold and level. Lists among the player's values are stored as JSON text. */
export type Values = Record<string, unknown>;

export const isRecord = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Converts a value to a number; 0 if it is missing or not a number. */
export function toNumber(value: unknown): number {
  const number = Number(value ?? 0);
  return Number.isFinite(number) ? number : 0;
}
