import type { NodeRecord, Quadruple, Triple } from '../../../scene3d';
import { ORIGIN, type PieceFile, PROP, solid, UPRIGHT } from '../../kit/piece-file';
import { box, emitterNode, node, withProps } from '../../kit/tree';
import { placeFor } from '../../meshes';

/** Tilts the digits slightly towards the camera. */
const DIGIT_TURN: Quadruple = [0, 0.7372774, -0.6755902, 0];
const UPWARDS: Quadruple = [Math.SQRT1_2, 0, 0, -Math.SQRT1_2];
const FACE_SIZE: Triple = [4.7, 1, 2.1592];

/** Two gates side by side that span the track. The first child is the gate on the player's right. */
export function gatePair(file: PieceFile): NodeRecord {
  const root = node('multiplyparent0', { layer: PROP }, [
    gate(file, 'gate2', -2.5, [-2.5, 2.5], 0.04, ['number_a', 'number2', 'number0', 'number_a']),
    gate(file, 'gate1', 2.5, [2.5], 0.05, ['number_x', 'number2', 'number_a', 'number_a']),
  ]);
  return withProps({ ...root, type: 'MeshSprite3D' }, { enableRender: false });
}

export function singleGate(file: PieceFile): NodeRecord {
  return node('multiplyparent1', { layer: PROP }, [
    gate(file, 'gate1', -0.02, [-2.5, 2.5], -0.08, ['number_a', 'number2', 'number0', 'number_a']),
  ]);
}

/** One gate. The game finds the gate's child nodes by name, but the digits by their order. */
function gate(
  file: PieceFile,
  name: string,
  x: number,
  posts: number[],
  sparksX: number,
  digits: string[],
): NodeRecord {
  return node(name, { at: [x, 0, 0], layer: PROP, ...solid(box(ORIGIN, [5, 3, 1])) }, [
    ...posts.map((at) =>
      file.part('Cube', 'Cube', 'mat_gray', { ...placeFor('Cube'), at: [at, -0.0714, 0.1988], layer: PROP }),
    ),
    file.part('mesh_plane', 'mesh_plane', 'DoorMat', { rotation: UPRIGHT, scale: FACE_SIZE, layer: PROP }),
    node(
      'number',
      { at: [0, 0, -0.2], layer: PROP },
      digits.map((digit, i) =>
        file.part(`num${i}`, i === 0 ? 'gate_sign' : 'gate_digit', digit, {
          at: [1.5 - i, 0, -0.2],
          rotation: DIGIT_TURN,
          layer: PROP,
        }),
      ),
    ),
    sparks(file, sparksX),
  ]);
}

const sparks = (file: PieceFile, x: number): NodeRecord =>
  emitterNode(
    'effect_g',
    {
      looping: true,
      rate: 15,
      lifetime: [0.6, 1.2],
      speed: [1, 2],
      size: [0.2, 0.4],
      max: 100,
      shape: { type: 'box', size: [4.75, 0.2, 0.5] },
      alphaOverLife: [
        [0, 1],
        [1, 0],
      ],
    },
    file.material('effect_gate'),
    { at: [x, -0.72, -0.25], rotation: UPWARDS, layer: PROP },
  );
