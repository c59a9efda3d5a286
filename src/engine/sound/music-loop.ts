/** Seconds of music before and after the loop, as MP3 encoders and decoders pad both ends of a file with silence. */
export const MUSIC_MARGIN = 0.1;

/** The length of every music loop is a multiple of this, in seconds. Rounding to it removes padding by encoders. */
export const MUSIC_GRID = 0.5;

/** End of the loop in seconds, for a decoded file of this duration. The loop starts at `MUSIC_MARGIN`. */
export function loopEnd(duration: number): number {
  const steps = Math.max(1, Math.round((duration - 2 * MUSIC_MARGIN) / MUSIC_GRID));
  return Math.min(duration, MUSIC_MARGIN + steps * MUSIC_GRID);
}
