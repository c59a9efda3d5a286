import { axisLength } from '../../../engine';
import type { Batch } from '../batches/batch';
import { LOOK_AT, POSE_AT, POSED_STRIDE } from '../batches/instance-layout';
import { type DrawList, GROUND_SHADOWS, type Placer } from '../draw-list';
import { Material } from '../materials/material';
import { Mesh } from '../mesh';
import { registerBuiltInShaders } from '../shaders/built-in';
import type { Animator } from './animator';

const COLOR = [0.1, 0.09, 0.25];
const STRENGTH = 0.6;
/** Radius of the shadow: `SPREAD` times the radius of the feet, plus `BODY`, as the body is wider than the feet. */
const SPREAD = 1.3;
const BODY = 0.26;
/** Height of the shadow above the ground, in scene units, so that flat objects on the ground don't cover it. */
const LIFT = 0.03;
/** Height of a jump, in scene units, at which the shadow has half its usual strength. */
const HALF_HEIGHT = 0.9;
/** Hip heights, relative to standing, at which a falling figure's shadow starts to fade and is gone. */
const FALLING = 0.65;
const LYING = 0.36;

/** World matrix of the shadow that is being written, column-major. */
const matrix = new Float32Array(16);
const pose = new Float32Array(POSED_STRIDE - POSE_AT);
const hips = new Float32Array(3);

let square: Mesh | null = null;
let ink: Material | null = null;

/** Soft round shadow below a figure. It stays on the ground when the figure jumps. */
export class FootShadow implements Placer {
  private batch: Batch | null = null;
  private x = 0;
  private y = 0;
  private z = 0;
  private radius = 0;
  private strength = 0;

  /** Draws the shadow, unless the figure lies down. `m` is the model's world matrix, `footprint` its feet's radius. */
  collect(list: DrawList, animator: Animator, m: ArrayLike<number>, footprint: number, ground: number): void {
    const { poses } = animator;
    if (!poses) return;
    animator.writePose(pose, 0);
    poses.hipsIn(pose, hips);
    const size = axisLength(m, 0);
    const stands = hips[1] / poses.hips[1];
    const height = Math.max(0, m[13] - ground + Math.max(0, hips[1] - poses.hips[1]) * size);
    const upright = Math.min(1, (stands - LYING) / (FALLING - LYING));
    if (!(upright > 0)) return;
    const share = HALF_HEIGHT / (HALF_HEIGHT + height);
    this.strength = STRENGTH * upright * share;
    this.radius = (SPREAD * footprint + BODY) * size * (1.3 - 0.3 * share);
    this.x = m[0] * hips[0] + m[8] * hips[2] + m[12];
    this.y = ground + LIFT;
    this.z = m[2] * hips[0] + m[10] * hips[2] + m[14];
    if (!this.batch || this.batch.destroyed) {
      square ??= makeSquare();
      ink ??= makeInk();
      this.batch = list.batchFor(square, 0, ink, null);
    }
    list.add(this, 0, this.batch, GROUND_SHADOWS);
  }

  place(batch: Batch, _slot: number, distance: number): void {
    matrix[0] = matrix[10] = this.radius;
    matrix[12] = this.x;
    matrix[13] = this.y;
    matrix[14] = this.z;
    const at = batch.add(matrix, distance) + LOOK_AT;
    batch.data.set(COLOR, at);
    batch.data[at + 3] = this.strength;
  }
}

/** Horizontal square from -1 to 1. */
function makeSquare(): Mesh {
  return new Mesh({
    name: 'foot shadow',
    vertexCount: 4,
    subMeshes: [{ start: 0, count: 6 }],
    min: [-1, 0, -1],
    max: [1, 0, 1],
    bones: [],
    positions: new Float32Array([-1, 0, 1, 1, 0, 1, 1, 0, -1, -1, 0, -1]),
    normals: new Int8Array([0, 127, 0, 0, 0, 127, 0, 0, 0, 127, 0, 0, 0, 127, 0, 0]),
    uvs: null,
    colors: null,
    skin: null,
    indices: new Uint16Array([0, 1, 2, 0, 2, 3]),
  });
}

function makeInk(): Material {
  registerBuiltInShaders();
  const material = new Material();
  material.name = 'foot shadow';
  material.setShaderName('FootShadow');
  material.setState({ renderQueue: 3000, blend: 1, blendSrc: 770, blendDst: 771, depthWrite: false });
  return material;
}
