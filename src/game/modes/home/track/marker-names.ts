import type { Component } from '../../../../scene3d';
import { GateSideScript } from './gate-side-script';
import * as obstacles from './obstacles';
import { PropAd } from './prop-ad';

interface PieceRow {
  /** The piece is placed on markers whose name contains this word. */
  word: string;
  /** Resource id of the piece. */
  id: number;
  behaviour: new () => Component;
}

/** The pieces of a track. A marker's name may contain several of these words: the first match counts. */
export const PIECES: readonly PieceRow[] = [
  { word: 'horizontalobstacle_2', id: 3002, behaviour: obstacles.HorizontalObstacle_2 },
  { word: 'horizontalobstacle', id: 3001, behaviour: obstacles.HorizontalObstacle },
  { word: 'moving_saw_1', id: 3003, behaviour: obstacles.Moving_Saw_1 },
  { word: 'moving_spike_1', id: 3004, behaviour: obstacles.Moving_Spike_1 },
  { word: 'multiplyparent0', id: 3005, behaviour: GateSideScript },
  { word: 'multiplyparent1', id: 3006, behaviour: GateSideScript },
  { word: 'saw', id: 3007, behaviour: obstacles.Saw },
  { word: 'spikeobstacle', id: 3008, behaviour: obstacles.SpikeObstacle },
  { word: 'top_silindir', id: 3009, behaviour: obstacles.Top_Silindir },
  { word: 'prop_ad', id: 3010, behaviour: PropAd },
];

/** Resource id of the piece for the marker with this name; 0 for none. */
export const pieceAt = (marker: string): number => PIECES.find(({ word }) => marker.includes(word))?.id ?? 0;

/** Component class that gives a piece its behaviour; undefined if the piece isn't in the table `PIECES`. */
export const behaviourOf = (piece: number): PieceRow['behaviour'] | undefined =>
  PIECES.find(({ id }) => id === piece)?.behaviour;

/**
 * Resource id of the enemy for a marker: "enemy_3" is the melee soldier of merge level 3. 0 for a name without a
 * number.
 */
export function enemyAt(marker: string): number {
  const level = Number(marker.split('_')[1] || Number.NaN);
  return Number.isNaN(level) ? 0 : 1000 + level;
}

/** Resource id of the enemy or piece for the marker with this name; 0 for none. */
export const standingAt = (marker: string): number =>
  marker.startsWith('enemy_') ? enemyAt(marker) : pieceAt(marker);
