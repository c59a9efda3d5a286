import type { ComponentRecord, NodeRecord, Quadruple } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { node, skinnedNode } from '../../kit/tree';
import { relativePath } from '../../materials/paths';
import { mesh } from '../../meshes';
import { groupFolder } from '../../registry';

// The game finds the moving parts by their node names.

export const saw = (file: PieceFile): NodeRecord =>
  node('obstaclesaw', {}, [file.part('saw', 'saw', 'BandUpdate_01', { at: [0, 0.146, 0] })]);

export const rotating = (file: PieceFile): NodeRecord =>
  node('obstaclerotate', {}, [
    file.part('ObstacleTurn_Static', 'ObstacleTurn_Static', 'BandUpdate_01', {
      at: [0, 0.267, 0],
      scale: 1.5,
    }),
  ]);

export const trapPoses = `${groupFolder('tower')}pieces/proptraps.poses`;

const QUARTER: Quadruple = [0, 0, Math.SQRT1_2, Math.SQRT1_2];

/** Trap that snaps in an endless loop. All animator states share one clip, as the game never switches between them. */
export function trap(file: PieceFile): NodeRecord {
  const states = ['idle', 'attack_end', 'attack_idle', 'attack_start'].map((name) => ({
    name,
    clip: 'idle',
  }));
  const animator = { type: 'Animator', poses: relativePath(file.path, trapPoses), states } as ComponentRecord;
  const arm = (name: string, degrees: number) => node(name, { turn: [0, 0, degrees] });
  return node('proptraps', { components: [animator] }, [
    node('Dummy001', {}, [
      node('Bone001', { rotation: QUARTER }, [arm('Bone002', 88), arm('Bone002(mirrored)', -88)]),
    ]),
    skinnedNode('weapon_traps', mesh(file.path, 'weapon_traps'), [file.material('Prop_traps_1')], {
      turn: [-90, 0, 0],
    }),
  ]);
}
