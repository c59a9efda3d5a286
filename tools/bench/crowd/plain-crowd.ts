import {
  AmbientLight,
  AnimationClip,
  AnimationMixer,
  Bone,
  BufferAttribute,
  BufferGeometry,
  DataUtils,
  DirectionalLight,
  MeshLambertMaterial,
  PerspectiveCamera,
  Quaternion,
  QuaternionKeyframeTrack,
  Scene,
  Skeleton,
  SkinnedMesh,
  Vector3,
  VectorKeyframeTrack,
  WebGLRenderer,
} from 'three';
import { clone } from 'three/examples/jsm/utils/SkeletonUtils.js';
import type { MeshData, PoseData } from '../../../src/scene3d';
import { type Crowd, placeInRows } from './crowd';

interface Placed {
  turn: Quaternion;
  at: Vector3;
}

/** The crowd in plain three.js: a skinned mesh, a skeleton and an animation mixer for each soldier. */
export class PlainCrowd implements Crowd {
  private readonly scene = new Scene();
  private readonly camera = new PerspectiveCamera(60, 9 / 16, 0.3, 500);
  private readonly renderer: WebGLRenderer;
  private readonly soldiers: { mesh: SkinnedMesh; mixer: AnimationMixer }[] = [];

  /** `parentOf` has the index of each bone's parent, -1 for none. */
  constructor(canvas: HTMLCanvasElement, count: number, mesh: MeshData, poses: PoseData, parentOf: number[]) {
    this.renderer = new WebGLRenderer({ canvas, antialias: true });
    this.camera.position.set(0, 12, -14);
    this.camera.lookAt(0, 0, 8);
    this.scene.add(new AmbientLight(0xffffff, 2), new DirectionalLight(0xffffff, 2));
    const model = makeModel(mesh, poses, parentOf);
    const clip = makeClip(poses, parentOf);
    for (let i = 0; i < count; i++) {
      const soldier = clone(model) as SkinnedMesh;
      const mixer = new AnimationMixer(soldier);
      mixer.clipAction(clip).play();
      mixer.update(i * 0.05);
      this.scene.add(soldier);
      this.soldiers.push({ mesh: soldier, mixer });
    }
  }

  get drawCalls(): number {
    return this.renderer.info.render.calls;
  }

  step(seconds: number, time: number): void {
    this.soldiers.forEach(({ mesh, mixer }, i) => {
      placeInRows(i, time, mesh.position);
      mixer.update(seconds);
    });
    this.renderer.render(this.scene, this.camera);
  }
}

function makeModel(data: MeshData, poses: PoseData, parentOf: number[]): SkinnedMesh {
  const geometry = new BufferGeometry();
  geometry.setAttribute('position', new BufferAttribute(data.positions, 3));
  geometry.setAttribute('normal', new BufferAttribute(data.normals, 4, true));
  const count = data.vertexCount;
  const [indices, weights] = [new Uint8Array(count * 4), new Float32Array(count * 4)];
  for (let i = 0; i < count * 4; i += 4) {
    const [first, second, share] = data.skin!.subarray(i, i + 3);
    indices.set(
      [first, second].map((bone) => poses.bones.indexOf(data.bones[bone])),
      i,
    );
    weights.set([1 - share / 255, share / 255], i);
  }
  geometry.setAttribute('skinIndex', new BufferAttribute(indices, 4));
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4));
  geometry.setIndex(new BufferAttribute(data.indices, 1));

  const mesh = new SkinnedMesh(geometry, new MeshLambertMaterial({ color: 0x4f8fe0 }));
  const bones = poses.bones.map((_name, i) => {
    const bone = new Bone();
    bone.name = `bone${i}`;
    return bone;
  });
  bones.forEach((bone, i) => {
    const { turn, at } = seenFromParent(poses, parentOf, i, 0);
    bone.position.copy(at);
    bone.quaternion.copy(turn);
    (bones[parentOf[i]] ?? mesh).add(bone);
  });
  mesh.updateMatrixWorld(true);
  mesh.bind(new Skeleton(bones));
  mesh.frustumCulled = false;
  return mesh;
}

/**
 * Makes a clip like those that 3D programs export: rotations for every bone, positions only for bones without a parent.
 */
function makeClip(poses: PoseData, parentOf: number[]): AnimationClip {
  const run = poses.clips.find(({ name }) => name === 'run')!;
  const times = Array.from({ length: run.frames }, (_, i) => (i * run.length) / (run.frames - 1));
  const tracks = poses.bones.flatMap((_name, i) => {
    const placed = times.map((_time, frame) => seenFromParent(poses, parentOf, i, run.row + frame));
    const turns = placed.flatMap(({ turn }) => turn.toArray());
    const turning = new QuaternionKeyframeTrack(`bone${i}.quaternion`, times, turns);
    if (parentOf[i] >= 0) return [turning];
    const places = placed.flatMap(({ at }) => at.toArray());
    return [turning, new VectorKeyframeTrack(`bone${i}.position`, times, places)];
  });
  return new AnimationClip('run', run.length, tracks);
}

function seenFromParent(poses: PoseData, parentOf: number[], bone: number, row: number): Placed {
  const own = placedAt(poses, bone, row);
  if (parentOf[bone] < 0) return own;
  const parent = placedAt(poses, parentOf[bone], row);
  const back = parent.turn.invert();
  return { turn: back.clone().multiply(own.turn), at: own.at.sub(parent.at).applyQuaternion(back) };
}

/** Rotation and position of a bone in model space, read from a row of the pose texture. */
function placedAt({ texels, width }: PoseData, bone: number, row: number): Placed {
  const start = (row * width + bone * 2) * 4;
  const [x, y, z, w, px, py, pz] = Array.from(texels.subarray(start, start + 7), DataUtils.fromHalfFloat);
  return { turn: new Quaternion(x, y, z, w).normalize(), at: new Vector3(px, py, pz) };
}
