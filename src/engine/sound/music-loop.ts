/**
 * A music file carries this much of its own wrap at both ends, in seconds: encoders and decoders pad an MP3, and
 * the turn must not fall into the padding.
 */
export const MUSIC_MARGIN = 0.1;

/** Every loop is a whole number of these, in seconds, so its length can be told in spite of the padding. */
export const MUSIC_GRID = 0.5;

/** End of the loop that starts at the margin, for a decoded file of this length. */
export function loopEnd(duration: number): number {
  const steps = Math.max(1, Math.round((duration - 2 * MUSIC_MARGIN) / MUSIC_GRID));
  return Math.min(duration, MUSIC_MARGIN + steps * MUSIC_GRID);
}
