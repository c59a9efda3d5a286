import type { Triple } from '../../scene3d';
import { ROYAL_CHEST } from '../pictures/palettes';
import { BACKDROPS, backdropAt } from '../war/backdrops';
import type { Theme } from '../war/levels';
import type { FittedRow } from './mesh-rows';
import type { NodePlace } from './piece-mesh';
import { chestBase, chestLid } from './treasure-chest';
import { doorLeaf } from './war/door-leaf';
import * as lands from './war/lands';
import { rooms } from './war/rooms';
import { startPad } from './war/start-pad';
import { waterCircle } from './war/water-circle';

const CHEST_SIZE: Triple = [10, 10, 10];
const own: NodePlace = {};

/** Height of the scenery's ground in a level, slightly below the rooms' floor. In the scenery's mesh, it is 0. */
const LAND = -0.12;

/** Transform of a theme's scenery, the same for 3 × 3 and 4 × 4 rooms. Only for 5 × 5, "Sea" is shifted to the side. */
function landPlace(theme: Theme): NodePlace {
  const { scale = 1, mesh } = BACKDROPS[theme];
  const at = backdropAt(theme, 4).map((value, axis) => value + (mesh?.at[axis] ?? 0)) as Triple;
  const size = scale * (mesh?.scale ?? 1);
  return { at: [at[0], at[1] - LAND, at[2]], rotation: mesh?.rotation, scale: [size, size, size] };
}

const land = (theme: Theme, build: FittedRow['build']): FittedRow => ({ build, place: landPlace(theme) });

const fitted = {
  wall_3x3: { build: rooms(3), place: own },
  wall_4x4: { build: rooms(4), place: own },
  wall_5x5: { build: rooms(5), place: own },
  door1: { build: doorLeaf(1), place: own },
  door2: { build: doorLeaf(-1), place: own },
  env_start: { build: startPad, place: { at: [0, 0, 0.109], scale: [0.6, 0.6, 0.6] } },
  water_circle: { build: waterCircle, place: { scale: [3, 3, 3] } },
  chest2_base: { build: chestBase(ROYAL_CHEST), place: { scale: CHEST_SIZE } },
  chest2_top: {
    build: chestLid(ROYAL_CHEST),
    place: { at: [-0.0001039505, 0.727, -0.793], scale: CHEST_SIZE },
  },
  Arena_Fantasy: land('Fantasy', lands.fantasy),
  Arena_Sea: land('Sea', lands.sea),
  Arena_Stoneage: land('Stoneage', lands.stoneAge),
  Arena_Spooky: land('Spooky', lands.spooky),
  Arena_Scifi: land('Scifi', lands.scifi),
  Arena_Kingdom: land('Kingdom', lands.kingdom),
  Arena_0: land('0', lands.arena),
} satisfies Record<string, FittedRow>;

/** Meshes of the War mode: rooms, doors, the chest and the scenery around. The Tower mode uses the chest as well. */
export const WAR_MESHES = { plain: {}, fitted };
