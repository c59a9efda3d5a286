/*
 * Pairs runner places with the drawings made for them.
 */
import { drawnPng } from '../painting/drawn';
import type { PictureRow } from '../picture-row';
import { boardPlate } from './board';
import { gatePanel } from './gate-panel';
import { deletePlate, filmBadge, strongerSign } from './offers';

/**
 * The same five places also stand in RUNNER_PLAIN with plain shapes, so a renamed place has to
 * change in both lists.
 */
export const TRACK_BOARDS: PictureRow[] = [
  ['runner/effect_grident.png', drawnPng(gatePanel, 256)],
  ['runner/end_place.png', drawnPng(boardPlate, 1024)],
  ['runner/tex_aduup.png', drawnPng(strongerSign, 512)],
  ['runner/tex_ad.png', drawnPng(filmBadge, 512)],
  ['runner/d.png', drawnPng(deletePlate, 512)],
];
