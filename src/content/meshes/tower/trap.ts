import type { Triple } from '../../../scene3d';
import type { MeshBuilder } from '../../kit/shapes/mesh-builder';
import { lathe, plate, softBox } from '../../kit/shapes/primitives';
import { mirrored, placed, type Shape } from '../../kit/shapes/shape';
import { TRAP as colors } from '../../pictures/palettes';
import { PieceMesh } from '../piece-mesh';
import { spike } from '../ring-of';

/** Names of the trap's bones, in the order in which its animation file lists them. */
export const TRAP_BONES = ['Bone002', 'Bone001', 'Bone002(mirrored)'];
/** Hinge of the right jaw. The left one is mirrored at x = 0. */
export const HINGE: Triple = [0.03, 0.03, 0];

/** Outline of the right jaw, seen from the front. It is about 0.15 wide and high. */
const JAW: [number, number][] = [
  [0.02, 0.012],
  [0.11, 0.012],
  [0.15, 0.05],
  [0.152, 0.11],
  [0.135, 0.16],
  [0.12, 0.11],
  [0.112, 0.062],
  [0.09, 0.046],
  [0.02, 0.046],
];
/** Teeth on the inner side of the right jaw: x, y and rotation in degrees. */
const TEETH = [
  [0.058, 0.044, -8],
  [0.092, 0.048, 22],
  [0.114, 0.078, 62],
  [0.121, 0.114, 78],
];

/** Snap trap: two toothed jaws above a red button. */
export function trap(name: string): MeshBuilder {
  const mesh = new PieceMesh(name, TRAP_BONES);
  const part = (bone: string, shape: Shape, color: string) => {
    mesh.bone = TRAP_BONES.indexOf(bone);
    mesh.add(shape, colors, color, 0, 40);
  };
  part('Bone001', placed(softBox([0.14, 0.026, 0.14], 0.008), { at: [0, 0.013, 0] }), 'ink');
  const button = lathe(
    [
      [0.034, 0.02],
      [0.03, 0.042],
      [0, 0.048],
    ],
    12,
  );
  part('Bone001', button, 'red');
  for (const z of [-0.045, 0.045]) {
    const jaw = placed(plate(JAW, 0.022, 0.9, 0, [0.118, 0.036]), { at: [0, 0, z] });
    part('Bone002', jaw, 'iron');
    part('Bone002(mirrored)', mirrored(jaw), 'iron');
    for (const [x, y, turn] of TEETH) {
      const tooth = placed(spike(0.011, 0.036), { at: [x, y, z], turn: [0, 0, turn] });
      part('Bone002', tooth, 'steel');
      part('Bone002(mirrored)', mirrored(tooth), 'steel');
    }
  }
  return mesh.builder;
}
