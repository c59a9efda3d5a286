/** Functions that this script needs from scripts loaded later. The framework replaces these defaults. */
export const services = {
  /** Index of the release channel in `CH`; -1 for none. */
  channel: (): number => -1,
  /** Address of a sound by its resource id. */
  soundAddress: (_id: number): string | null => null,
};
