import { clock } from '../../engine';

/** Milliseconds without an answer from the platform after which a video may count as lost. */
const SILENCE = 30_000;

/**
 * Whether a video requested at the time `requested` has gone unanswered for so long that it counts as lost. Call this
 * only when the player touches the game, as no video can be covering it then.
 */
export const isLost = (requested: number): boolean => clock.wallClock() - requested >= SILENCE;
