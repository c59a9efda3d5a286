import type { EmitterSettings, NodeRecord } from '../../../scene3d';
import { type PieceFile, PROP, ROLE, solid } from '../../kit/piece-file';
import { box, emitterNode, node } from '../../kit/tree';
import { HALF_TURN } from '../../kit/turns';
import { around } from './holders';

/** Flash of light when the lid opens. */
const STREAKS: EmitterSettings = {
  looping: false,
  playOnAwake: false,
  lifetime: [0.1, 0.2],
  speed: [8, 10],
  size: 2,
  color: [1, 0.7879, 0, 0.7843],
  bursts: [{ time: 0, min: 0, max: 10 }],
  shape: { type: 'sphere', radius: 2 },
  sizeOverLife: [
    [0, 1],
    [1, 0],
  ],
  render: { mode: 'stretched' },
};

/** Coins that spin while they fly up and fall back. */
const COINS: EmitterSettings = {
  looping: false,
  playOnAwake: false,
  lifetime: [0.8, 1.3],
  speed: [15, 20],
  size: [0.65, 0.75],
  rotation: [0, 90],
  color: [1, 0.9802, 0.8066, 1],
  gravity: 3,
  space: 'world',
  bursts: [{ time: 0, min: 30, max: 35 }],
  shape: { type: 'cone', angle: 40, radius: 0.1 },
  alphaOverLife: [
    [0, 1],
    [0.7912, 1],
    [1, 0],
  ],
  sheet: { columns: 3, rows: 3, from: 0, to: 8.9991, cycles: 2 },
};

/** Chest with a video icon above it. The game finds the lid and the icon by their node names. */
export const chest = (file: PieceFile): NodeRecord => {
  const streaks = emitterNode('effect_chest', STREAKS, file.material('effect_line'), {
    at: [0, 0.613, -0.042],
    turn: [-90, 0, 0],
  });
  const coins = emitterNode('effect_coin', COINS, file.material('effect_coin'), { layer: PROP });
  return node('chest_3', { layer: PROP, ...solid(box([0, 0.75, 0], [1.8, 1.5, 1.5])) }, [
    { ...streaks, child: [coins] },
    file.fitted('Mesh_Chestbase', 'chest2_base', 'Box_3'),
    file.fitted('Mesh_Chesttop', 'chest2_top', 'Box_3'),
    around(1, 0, ROLE),
    node('tex_ad', { at: [0, 1.659, 0], rotation: HALF_TURN, layer: PROP }, [
      file.part('ad', 'mesh_plane', 'tex_ad', {
        at: [0, 1, 0],
        rotation: [0, 0.9366722, -0.3502074, 0],
        scale: 1.3,
        layer: PROP,
      }),
    ]),
  ]);
};
