import { sounds } from '../../engine';
import { flags } from './layer-state';

/**
 * The player has one sound button, kept as `sound_switch`: it silences effects too. Runs at the start and whenever
 * a sound switch changes, so that a game started silent can be heard again.
 */
export function applyMutes(): void {
  sounds.musicMuted = flags().sound_switch === 0;
  sounds.soundMuted = flags().sound_switch === 0 || flags().voice_switch === 0;
}

let isMutedForVideo = false;

/**
 * For platforms whose videos play while the game's sound goes on. Leaves a game alone that is silent already, and takes
 * back only what it did.
 */
export function muteForVideo(on: boolean): void {
  const isSilent = sounds.muted || (flags().sound_switch === 0 && flags().voice_switch === 0);
  if (on ? isSilent : !isMutedForVideo) return;
  isMutedForVideo = on;
  sounds.muted = on;
}
