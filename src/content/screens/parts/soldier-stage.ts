import type { PartFile } from '../../../ui';
import { component, cover } from './parts';
import { shared } from './shared';

/** Background for a soldier, who is drawn in 3D on top of the screen. */
export const soldierStage: PartFile[] = [
  cover(0.9),
  component('rays', shared.rays, [0, 230], { touchable: false, pinY: 'middle' }),
];
