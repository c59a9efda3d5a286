import { clock } from '../../engine';

/** Milliseconds without an answer. */
const SILENCE = 30_000;

/**
 * No time limit cuts off a video. But when nothing was heard for so long and a touch reaches the game, no video lies
 * over it: its answer was lost.
 */
export const isLost = (requested: number): boolean => clock.wallClock() - requested >= SILENCE;
