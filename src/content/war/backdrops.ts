import type { Quadruple, Triple } from '../../scene3d';
import type { GridSize } from './grid';
import type { Theme } from './levels';

/** Box collider in the ground of some backdrops. It has no effect, as no collision layer collides with it. */
interface Floor {
  at: Triple;
  rotation?: Quadruple;
  scale: Triple;
}

/** Scenery around the rooms: position and scale of its node, and the transform of the mesh inside. */
interface Backdrop {
  at: Triple;
  scale?: number;
  mesh?: { at: Triple; rotation?: Quadruple; scale: number };
  materials?: string[];
  floors?: Floor[];
}

const LAND = 'BandUpdate_01';

export const BACKDROPS: Record<Theme, Backdrop> = {
  Fantasy: { at: [7.7, 0, 0], mesh: { at: [-9.5, -17.29, 7.2], scale: 3 } },
  Sea: { at: [5.65, 0, 2], mesh: { at: [-5.5, -17.94, 18.8], scale: 3 } },
  Stoneage: {
    at: [0, 0, 6.62],
    mesh: { at: [0, -16.58, 3.3], rotation: [0, Math.SQRT1_2, 0, -Math.SQRT1_2], scale: 3 },
  },
  Spooky: {
    at: [0, 0, -5.9],
    mesh: { at: [0, -18.2, 13.8], rotation: [0, -0.1757756, 0, -0.9844303], scale: 3 },
    materials: [LAND, 'lanten'],
  },
  0: {
    at: [0, -17.29, 10.5],
    scale: 3,
    floors: [
      { at: [-0.0369, 5.1, 0.424], scale: [13.61212, 1, 14.09123] },
      { at: [-0.0369, 5.1, -14.4033], scale: [5, 1, 15.6779] },
      { at: [-0.0369, 4.3, -27.82], scale: [5, 1, 10] },
      { at: [-0.0369, 4.688, -23.158], rotation: [0.1901353, 0, 0, -0.9817579], scale: [5, 1, 2.409521] },
    ],
  },
  Scifi: {
    at: [-0.18, -22.32, 10.99],
    scale: 3,
    floors: [
      { at: [0.0706, 6.76, 1.7494], scale: [14.23306, 1, 13.92259] },
      { at: [0.0033, 6.76, -14.2708], scale: [4.475441, 1, 15.89558] },
      { at: [0.0922, 5.91, -27.2394], scale: [4.718119, 1, 14.63506] },
      {
        at: [0.0308, 6.355, -23.977],
        rotation: [0.1052091, 0, 0, -0.9944502],
        scale: [4.663704, 1, 4.030619],
      },
    ],
  },
  Kingdom: {
    at: [0, -17.2, 15.1],
    scale: 3,
    floors: [
      { at: [0.1173, 5.01, 0.1614], scale: [14.73205, 1, 15.17165] },
      { at: [-0.0563, 5.01, -15.1339], scale: [5.988223, 1, 15.9075] },
      { at: [-0.0563, 4.13, -29.1485], scale: [5.988223, 1, 8.856969] },
      { at: [-0.0262, 4.58, -24.374], rotation: [0.1539815, 0, 0, -0.9880738], scale: [5.91334, 1, 3] },
    ],
  },
};

export const materialsOf = (theme: Theme): string[] => BACKDROPS[theme].materials ?? [LAND];

/** Position of the scenery around the rooms. With the largest grid of rooms, the theme "Sea" is shifted to the side. */
export const backdropAt = (theme: Theme, size: GridSize): Triple =>
  theme === 'Sea' && size === 5 ? [6.31, 0, 2] : BACKDROPS[theme].at;
