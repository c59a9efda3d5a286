import type { NodeRecord, Triple } from '../../../scene3d';
import { ORIGIN, type PieceFile, PROP, solid } from '../../kit/piece-file';
import { box, node, sphere } from '../../kit/tree';

const PILLAR_BOX: Triple = [1.5, 3, 1.5];

// Node names matter: the game uses them to find moving nodes, and colliders that kill soldiers.

export const roller = (file: PieceFile): NodeRecord =>
  node('horizontalobstacle', { layer: PROP, ...solid(box(ORIGIN, [4.5, 1, 1])) }, [
    file.fitted('Pillar_HorizontalObstacle', 'Pillar_HorizontalObstacle', 'prop'),
    file.fitted('Rota_HorizontalObstacle', 'prop_HorizontalObstacle', 'prop'),
  ]);

export const hammer = (file: PieceFile): NodeRecord =>
  node('horizontalobstacle_2', { layer: PROP, ...solid(box(ORIGIN, [8.5, 1, 1])) }, [
    file.fitted('prop_HorizontalObstacle_2', 'prop_HorizontalObstacle_2', 'prop'),
  ]);

const blade = (file: PieceFile): NodeRecord => file.fitted('Saw', 'prop_Saw', 'prop');

export const saw = (file: PieceFile): NodeRecord =>
  node('saw', { layer: PROP, ...solid(sphere(ORIGIN, 1.65)) }, [blade(file)]);

export const slidingSaw = (file: PieceFile): NodeRecord =>
  node('moving_saw_1', { layer: PROP }, [
    ...rail(file, 0, [10.31325, 1, 0.2834037]),
    node('Saw', { at: [-3.210001, 0, 0], layer: PROP, ...solid(sphere(ORIGIN, 1.65)) }, [blade(file)]),
  ]);

const spikedPillar = (file: PieceFile): NodeRecord => file.fitted('Top_Silindir', 'prop_TopSilindir', 'prop');

export const pillar = (file: PieceFile): NodeRecord =>
  node('top_silindir', { layer: PROP, ...solid(box(ORIGIN, PILLAR_BOX)) }, [spikedPillar(file)]);

export const slidingPillar = (file: PieceFile): NodeRecord =>
  node('moving_spike_1', { layer: PROP }, [
    ...rail(file, 0.8, [10.31326, 1, 0.2834039]),
    node('top_silindir', { at: [-4.02, 0.8, 0], layer: PROP, ...solid(box(ORIGIN, PILLAR_BOX)) }, [
      spikedPillar(file),
    ]),
  ]);

export const spikes = (file: PieceFile): NodeRecord =>
  node('spikeobstacle', { layer: PROP, ...solid(box([0, 0.8, 0], [1, 1.5, 3.3])) }, [
    file.fitted('SpikeObstacle', 'SpikeObstacle', 'prop'),
  ]);

/** End points of an obstacle's path across the track, and the groove in which it slides. */
const rail = (file: PieceFile, height: number, scale: Triple): NodeRecord[] => [
  node('leftSide', { at: [3.2, height, 0], layer: PROP }),
  node('rightSide', { at: [-3.2, height, 0], layer: PROP }),
  file.part('line', 'mesh_plane', 'Ground_2', { at: [0, -0.518, 0], scale, layer: PROP }),
];
