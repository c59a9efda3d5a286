import type { LayerTable } from '../../scene3d';

/** Collision layers. Number 3 is unused, four others have no name. */
const LAYERS: readonly [number: number, name: string][] = [
  [0, 'Default'],
  [1, ''],
  [2, ''],
  [4, ''],
  [5, ''],
  [6, 'Road'],
  [7, 'Prop'],
  [8, 'Role'],
  [9, 'Enemy'],
  [10, 'Ray'],
  [11, 'Dock'],
  [12, 'Cell'],
  [13, 'Ground'],
  [14, 'Ray_Cell'],
  [15, 'Ray_Ground'],
  [16, 'Ray_Dock'],
  [17, 'Del'],
  [18, 'Bullet'],
  [19, 'Player_Bullet'],
  [20, 'Enemy_Bullet'],
];

/** Pairs of layers that collide. Each pair is listed only once. */
const MEETINGS: Record<string, string[]> = {
  Road: ['Role', 'Cell'],
  Prop: ['Role', 'Ray', 'Cell', 'Bullet'],
  Role: ['Enemy', 'Ray', 'Enemy_Bullet'],
  Enemy: ['Cell', 'Bullet', 'Player_Bullet'],
  Dock: ['Ray_Dock'],
  Cell: ['Ray_Cell', 'Enemy_Bullet'],
  Ground: ['Ray_Ground'],
  Ray_Cell: ['Del'],
  Ray_Dock: ['Del'],
};

/** Numbers, names and collision matrix of the layers, as scene files store them. All modes share them. */
export const layerTable: LayerTable = {
  li: LAYERS.map(([number]) => number),
  ln: LAYERS.map(([, name]) => name),
  lm: LAYERS.map(([, name], place) =>
    LAYERS.slice(place)
      .reverse()
      .map(([, other]) => (MEETINGS[name]?.includes(other) ? '1' : '0'))
      .join(''),
  ).join(''),
};
