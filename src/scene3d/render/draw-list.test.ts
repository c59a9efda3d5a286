import { beforeEach, describe, expect, it } from 'vitest';
import { Vec3, Vec4 } from '../../engine';
import { decodeMesh, encodeMesh } from '../files/mesh-file';
import { decodePoses, encodePoses } from '../files/pose-file';
import { Camera } from '../tree/camera';
import { Node3D } from '../tree/node';
import { Scene3D } from '../tree/scene';
import type { Batch } from './batches/batch';
import { LOOK_AT, POSE_AT, POSED_STRIDE } from './batches/instance-layout';
import { Animator } from './components/animator';
import { MeshRenderer } from './components/mesh-renderer';
import { SkinnedRenderer } from './components/skinned-renderer';
import { DrawList } from './draw-list';
import { PlainMaterial } from './materials/kinds';
import { Mesh } from './mesh';
import { PoseSet } from './pose-set';
import { Shader, SubShader } from './shaders/shader';

const corners = [0, 0, 0, 1, 0, 0, 0, 1, 0];
const normals = [0, 0, 1, 0, 0, 1, 0, 0, 1];
const flag = new Mesh(
  decodeMesh(encodeMesh({ name: 'flag', positions: corners, normals, indices: [0, 1, 2] })),
);

let scene: Scene3D;
let camera: Camera;
let list: DrawList;

beforeEach(() => {
  scene = new Scene3D();
  camera = new Camera();
  scene.addChild(camera);
  list = new DrawList();
});

function show(material: PlainMaterial, z = -10, mesh = flag): MeshRenderer {
  const node = scene.addChild(new Node3D()) as Node3D;
  node.transform.localPosition = new Vec3(0, 0, z);
  const renderer = node.addComponent(MeshRenderer);
  renderer.mesh = mesh;
  renderer.sharedMaterials = [material];
  return renderer;
}

const batches = () => list.finish() as readonly Batch[];

/** Returns the material name and instance count of each batch that the camera sees, in drawing order. */
function draw(): [string, number][] {
  list.view.take(camera, 1);
  list.begin();
  list.gather(scene.drawables);
  return batches().map((batch) => [batch.material.name, batch.count]);
}

function material(name: string, renderQueue = 2000): PlainMaterial {
  const made = PlainMaterial.of('Lit');
  made.name = name;
  made.setState({ renderQueue });
  return made;
}

describe('batches', () => {
  it('contain all visible nodes with the same mesh and material file, even in different colours', () => {
    const cloth = material('cloth');
    const renderers = Array.from({ length: 20 }, () => show(cloth));
    show(cloth, 10);
    renderers[1].owner.active = false;
    (renderers[0].material as PlainMaterial).albedoColor = new Vec4(1, 0, 0, 1);
    expect(draw()).toEqual([['cloth', 19]]);
    expect(cloth.albedoColor.y).toBe(1);
  });

  it('leave out a material copy that differs in more than per-instance values', () => {
    const cloth = material('cloth');
    show(cloth);
    const copy = show(cloth).material!;
    copy.setNumber('albedoIntensity', 2);
    expect(draw()).toEqual([
      ['cloth', 1],
      ['cloth(Instance)', 1],
    ]);
  });

  it('are one more when one of many nodes becomes transparent, and none when all are hidden', () => {
    const cloth = material('cloth');
    const renderers = Array.from({ length: 50 }, () => show(cloth));
    renderers[7].material!.setState({ renderQueue: 3000, blend: 1 });
    expect(draw().map(([, count]) => count)).toEqual([49, 1]);
    for (const { owner } of renderers) owner.active = false;
    expect(draw()).toEqual([]);
  });

  it('free their own buffers after long disuse, but not the mesh, and can be drawn again', () => {
    const { owner } = show(material('cloth'));
    draw();
    const { geometry } = list.finish()[0].passes[0];
    const freed: string[] = [];
    geometry.addEventListener('dispose', () => freed.push(...Object.keys(geometry.attributes)));
    owner.active = false;
    for (let i = 0; i < 2000; i++) list.dropIdle();
    expect(freed).toEqual(['a_Row0', 'a_Row1', 'a_Row2', 'a_Look0', 'a_Look1']);
    owner.active = true;
    draw();
    expect(list.finish()[0].passes).toHaveLength(1);
  });

  it('are drawn from low to high queues, and transparent ones from far to near', () => {
    const near = material('near', 3000);
    const far = material('far', 3000);
    show(near, -5);
    show(far, -20);
    show(material('cut', 2450));
    show(material('solid'));
    expect(draw().map(([name]) => name)).toEqual(['solid', 'cut', 'far', 'near']);
  });

  it('with a pass that writes no depth are drawn after all other opaque ones', () => {
    const subShader = Shader.add('Outlined').addSubShader(new SubShader({}, {}));
    subShader.addPass('void main() {}', 'void main() {}').state.depthWrite = false;
    subShader.addPass('void main() {}', 'void main() {}');
    const outlined = material('outlined');
    outlined.setShaderName('Outlined');
    show(outlined);
    show(material('glass', 3000));
    show(material('cut', 2450));
    expect(draw().map(([name]) => name)).toEqual(['cut', 'outlined', 'glass']);
  });
});

describe('materials of a renderer', () => {
  it('are shared until `materials` is read, which makes copies and keeps them', () => {
    const cloth = material('cloth');
    const renderer = show(cloth);
    expect(renderer.sharedMaterial).toBe(cloth);
    const own = renderer.materials;
    expect(own[0]).not.toBe(cloth);
    expect(own[0].name).toBe('cloth(Instance)');
    renderer.sharedMaterials = [material('grey')];
    renderer.sharedMaterials = own;
    expect(renderer.materials[0]).toBe(own[0]);
    expect((renderer.owner as Node3D).clone().getComponent(MeshRenderer)?.sharedMaterial).toBe(cloth);
  });
});

describe('figures', () => {
  const hipAt = (height: number) => [0, 0, 0, 1, 0, height, 0];
  const rest = hipAt(0.5);
  const clip = (name: string, loop: boolean) => ({
    name,
    loop,
    length: 1,
    frames: [...rest, ...rest, ...(loop ? rest : hipAt(0.1))],
  });
  const poses = new PoseSet(
    decodePoses(
      encodePoses({ name: 'man', bones: ['hip'], rest, clips: [clip('run', true), clip('fall', false)] }),
    ),
  );
  const body = new Mesh(
    decodeMesh(
      encodeMesh({
        name: 'body',
        positions: corners,
        normals,
        indices: [0, 1, 2],
        bones: ['hip'],
        boneIndices: [0, 0, 0, 0, 0, 0],
      }),
    ),
  );

  function figure(): Animator {
    const model = new Node3D();
    const animator = model.addComponent(Animator);
    animator.poses = poses;
    animator.states = [
      { name: 'run', clip: 'run' },
      { name: 'dead', clip: 'fall' },
    ];
    const renderer = model.addChild(new Node3D()).addComponent(SkinnedRenderer);
    renderer.mesh = body;
    renderer.sharedMaterials = [material('skin')];
    model.transform.localPosition = new Vec3(0, 0, -10);
    scene.addChild(model);
    return animator;
  }

  /**
   * Pose data of the first instance: two rows of the pose texture and the fraction between them, the weight of the
   * previous clip, then the two rows and the fraction of that clip.
   */
  function pose(): number[] {
    list.view.take(camera, 1);
    list.begin();
    list.gather(scene.drawables);
    const [batch] = batches();
    return [...batch.data.subarray(POSE_AT, POSED_STRIDE - 1)].map((value) => Math.round(value * 100) / 100);
  }

  it('start with their first state, blend into the next one and hold its end', () => {
    const animator = figure();
    scene.runAnimators(0.75);
    expect(pose().slice(0, 4)).toEqual([2, 3, 0.5, 0]);
    animator.crossFade('dead', 0.2);
    scene.runAnimators(0.1);
    expect(pose()).toEqual([4, 5, 0.2, 0.5, 2, 3, 0.7]);
    animator.crossFade('unknown', 0.2);
    animator.crossFade('dead', 0.2);
    scene.runAnimators(3);
    expect(pose().slice(0, 4)).toEqual([6, 6, 0, 0]);
    animator.play('dead');
    expect(pose().slice(0, 4)).toEqual([4, 5, 0, 0]);
  });

  it('cast one shadow each, drawn after flat objects on the ground and before standing ones', () => {
    const men = [figure(), figure()];
    const plate = show(material('plate', 3000)).owner as Node3D;
    plate.transform.localRotationEuler = new Vec3(90, 0, 0);
    show(material('gate', 3000), -20);
    const names = () => draw().map(([name, count]) => `${count} ${name}`);
    expect(names()).toEqual(['1 skin', '1 skin', '1 plate', '1 gate']);
    scene.ground = -1;
    expect(names()).toEqual(['1 skin', '1 skin', '1 plate', '2 foot shadow', '1 gate']);

    const [jumping, fallen] = men.map(({ owner }) => owner as Node3D);
    fallen.getComponent(Animator)?.play('dead');
    fallen.getComponent(Animator)?.advance(1);
    const shadow = () => {
      draw();
      const batch = batches().find((one) => one.material.name === 'foot shadow')!;
      return { count: batch.count, height: batch.data[7], strength: batch.data[LOOK_AT + 3] };
    };
    const before = shadow();
    jumping.transform.localPosition = new Vec3(0, 1, -10);
    const after = shadow();
    expect(before.count).toBe(1);
    expect(after.height).toBe(before.height);
    expect(after.strength).toBeLessThan(before.strength * 0.8);
  });

  it('can pass a mesh node on to another figure, whose place and bones it then uses', () => {
    const [giver, taker] = [figure(), figure()];
    const clips = [{ ...clip('run', true), frames: [...rest, ...rest] }];
    taker.poses = new PoseSet(
      decodePoses(encodePoses({ name: 'ape', bones: ['tail', 'hip'], rest: [...rest, ...rest], clips })),
    );
    giver.owner.transform.localPosition = new Vec3(0, 0, 10);
    taker.owner.children[0].destroy();
    expect(draw()).toEqual([]);
    const [part] = giver.owner.children;
    part.removeSelf();
    taker.owner.addChild(part);
    expect(draw()).toEqual([['skin', 1]]);
    taker.poses = poses;
    draw();
    expect(batches()[0].poses).toBe(poses);
  });

  it('play at their own speed, and their clones start from the beginning', () => {
    const animator = figure();
    animator.speed = 1.5;
    scene.runAnimators(0.5);
    expect(pose().slice(0, 3)).toEqual([2, 3, 0.5]);
    const clone = (animator.owner as Node3D).clone();
    (animator.owner as Node3D).destroy();
    scene.addChild(clone);
    expect(pose().slice(0, 3)).toEqual([1, 2, 0]);
  });
});
