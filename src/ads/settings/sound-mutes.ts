import { sounds } from '../../engine';
import { flags } from './layer-state';

/**
 * Applies the player's settings: `sound_switch` off mutes music and effects, `voice_switch` off only the effects. Runs
 * at the start and whenever either changes.
 */
export function applyMutes(): void {
  sounds.musicMuted = flags().sound_switch === 0;
  sounds.soundMuted = flags().sound_switch === 0 || flags().voice_switch === 0;
}

let isMutedForVideo = false;

/** Mutes the game during a video, for platforms that don't do so. A game that was silent before stays silent. */
export function muteForVideo(on: boolean): void {
  const isSilent = sounds.muted || (flags().sound_switch === 0 && flags().voice_switch === 0);
  if (on ? isSilent : !isMutedForVideo) return;
  isMutedForVideo = on;
  sounds.muted = on;
}
