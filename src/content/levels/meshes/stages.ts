import { softBox } from '../../kit/shapes/primitives';
import { placed } from '../../kit/shapes/shape';
import { WORLD_COLORS as colors } from '../pictures/palettes';
import type { PieceMesh } from './piece-mesh';

/** Ground around board and enemies, in the finish area's own units. */
function floor(mesh: PieceMesh, color: string, slot: number): void {
  mesh.add(placed(softBox([19, 1, 23], 0.1), { at: [0, -0.6, 9.3] }), colors, color, slot);
}

export const meadowStage = (mesh: PieceMesh): void => {
  floor(mesh, 'sand', 0);
  mesh.add(placed(softBox([1, 1, 1], 0.1), { at: [9, 0, 0] }), colors, 'leaf', 1);
  mesh.add(placed(softBox([1, 1, 1], 0.1), { at: [-9, 0, 0] }), colors, 'leaf', 2);
};
export const harbourStage = (mesh: PieceMesh): void => floor(mesh, 'sand', 0);
export const skyStage = (mesh: PieceMesh): void => {
  for (let slot = 0; slot < 6; slot++) floor(mesh, 'sand', slot);
};
