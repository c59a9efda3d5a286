import type { NodeRecord } from '../../../scene3d';
import { ORIGIN } from '../../kit/piece-file';
import { body, node, sphere } from '../../kit/tree';

const BULLET = 18;

/** What far soldiers shoot. It shows nothing itself: the game puts the soldier's fire on it. */
export const bullet = (): NodeRecord =>
  node('bullet', { layer: BULLET, components: [body(true, sphere(ORIGIN, 0.3))] });
