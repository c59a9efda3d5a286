import type { NodeRecord } from '../../../scene3d';
import { ORIGIN } from '../../kit/piece-file';
import { body, node, sphere } from '../../kit/tree';

const BULLET = 18;

/** Invisible bullet of ranged soldiers. The game attaches the visible effect of the shot to it. */
export const bullet = (): NodeRecord =>
  node('bullet', { layer: BULLET, components: [body(true, sphere(ORIGIN, 0.3))] });
