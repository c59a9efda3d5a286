/** What this script needs of those that load after it; the framework puts its own in place. */
export const services = {
  /** Index of the release channel in `CH`; -1 for none. */
  channel: (): number => -1,
  /** Address of a sound by its resource id. */
  soundAddress: (_id: number): string | null => null,
};
