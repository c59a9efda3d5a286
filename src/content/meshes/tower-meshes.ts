import type { Triple } from '../../scene3d';
import { WOODEN_CHEST } from '../pictures/palettes';
import type { FittedRow, PlainRow } from './mesh-rows';
import { rotor, sawBlade } from './tower/blades';
import { trap } from './tower/trap';
import { chestBase, chestLid } from './treasure-chest';

const CHEST_SIZE: Triple = [10, 10, 10];

/** Skinned mesh of the snap trap, whose jaws are moved by bones. */
const plain = { weapon_traps: trap } satisfies Record<string, PlainRow>;

const fitted = {
  saw: { build: sawBlade, place: {} },
  ObstacleTurn_Static: { build: rotor, place: { scale: [1.5, 1.5, 1.5] } },
  chest1_base: { build: chestBase(WOODEN_CHEST), place: { scale: CHEST_SIZE } },
  chest1_top: { build: chestLid(WOODEN_CHEST), place: { at: [0, 0.734, -0.738], scale: CHEST_SIZE } },
} satisfies Record<string, FittedRow>;

/** Meshes of objects in the Tower's rooms. All other objects there are flat pictures. */
export const TOWER_MESHES = { plain, fitted };
