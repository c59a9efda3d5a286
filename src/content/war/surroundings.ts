import type { NodeRecord } from '../../scene3d';
import { ORIGIN, type PieceFile, solid } from '../kit/piece-file';
import { box, node } from '../kit/tree';
import { placeFor } from '../meshes';
import { BACKDROPS, backdropAt, materialsOf } from './backdrops';
import { ENTRANCE, type GridSize } from './grid';
import type { Theme, WarLevel } from './levels';

const WATER = 0;
const GRIDS = { 3: '3x3', 4: '4x4', 5: '5x5' } as const;

/** Purely visual nodes of a level: rooms, start plate, land and water. The hero can't collide with them. */
export function surroundings(file: PieceFile, size: GridSize, level: WarLevel): NodeRecord[] {
  const { theme, wall, ground, water = WATER } = level;
  const grid = GRIDS[size];
  const rooms = file.part(
    `env_${grid}`,
    `wall_${grid}`,
    [`env_wall_${wall}`, `ground_grass${grid}_${ground}`],
    {
      at: ENTRANCE.at,
    },
  );
  const start = file.part('env_start', 'env_start', 'env_beachcity', placeFor('env_start'));
  const parts = [rooms, start];
  if (water !== null) {
    const circle = file.part('water_circle', 'water_circle', 'water1', { at: [0, -2, 100], scale: 3 });
    parts.push(node('Env1', { at: [5.65, water, 2] }, [circle]));
  }
  parts.push(backdrop(file, theme, size));
  return parts;
}

function backdrop(file: PieceFile, theme: Theme, size: GridSize): NodeRecord {
  const { scale, mesh = {}, floors } = BACKDROPS[theme];
  const name = `Arena_${theme}` as const;
  const parts = [file.part(name, name, materialsOf(theme), mesh)];
  if (floors) {
    const boxes = floors.map((floor) => node('floor', { ...floor, ...solid(box(ORIGIN, [1, 1, 1])) }));
    parts.push(node('Col', {}, boxes));
  }
  return node(name, { at: backdropAt(theme, size), scale }, parts);
}
