import { beforeAll, expect, it } from 'vitest';
import { type Collider, StaticCollider, worldOf } from '../../../collision';
import {
  buildHierarchy,
  Camera,
  Component,
  type LayerTable,
  Node3D,
  type NodeRecord,
  nodeSteps,
} from '../../../scene3d';
import { CollisionLayers } from '../../physics/collision-layers';
import { FrameworkScene } from '../../scenes/framework-scene';
import { TagIndex } from '../../teams/tag-index';
import { installColorDepthRule } from './color-depth';
import { installNodeTags } from './node-tags';
import { installSceneFiles } from './scene-files';

beforeAll(() => {
  installNodeTags();
  installSceneFiles();
});

/** The pairs of layers that can collide, as positions in `plm.lm`: this text has one character for each pair. */
const ones = [98, 102, 107, 113, 115, 117, 119, 129, 130, 133, 134, 140, 159, 165, 171, 179, 185, 198];
const names =
  'Road Prop Role Enemy Ray Dock Cell Ground Ray_Cell Ray_Ground Ray_Dock Del Bullet Player_Bullet Enemy_Bullet';
const plm: LayerTable = {
  li: [0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20],
  ln: ['Default', '', '', '', '', ...names.split(' ')],
  lm: Array.from({ length: 210 }, (_, i) => (ones.includes(i) ? '1' : '0')).join(''),
};

function layeredScene(child: NodeRecord[] = []): FrameworkScene {
  const scene = buildHierarchy({ type: 'Scene3D', props: { plm }, child }) as FrameworkScene;
  scene.running = true;
  return scene;
}

function onLayer(scene: FrameworkScene, layer: number): { node: Node3D; collider: Collider } {
  const node = new Node3D();
  node.layer = layer;
  const collider = node.addComponent(StaticCollider);
  scene.addChild(node);
  return { node, collider };
}

it('keeps the active nodes in the tag index', () => {
  const scene = layeredScene([{ type: 'Sprite3D', props: { tag: 'del' } }]);
  const [node] = scene.children;
  expect(TagIndex.F('del')).toBe(node);
  const clone = node.clone();
  expect([clone.tag, TagIndex.Fs('del')?.size]).toEqual(['del', 1]);
  scene.addChild(clone);
  node.active = false;
  expect(TagIndex.F('del')).toBe(clone);
  node.active = true;
  expect([...TagIndex.Fs('del')!]).toEqual([clone, node]);
  scene.running = false;
  expect(TagIndex.F('del')).toBeUndefined();
});

it('gives colliders the group and mask of their layer if the scene has a layer table, whatever their file says', () => {
  const { collider } = onLayer(layeredScene(), 12);
  expect([collider.collisionGroup, collider.canCollideWith]).toEqual([2048, 532832]);
  const unlisted = onLayer(layeredScene(), 3).collider;
  expect([unlisted.collisionGroup, unlisted.canCollideWith]).toEqual([0, 0]);
  const plain = onLayer(new FrameworkScene(), 12).collider;
  expect([plain.collisionGroup, plain.canCollideWith]).toEqual([1, -1]);
});

it('lets two layers collide only if each has the other in its mask', () => {
  const scene = layeredScene();
  const pairs: string[] = [];
  const named = plm.ln.filter((name) => name);
  for (const a of named) {
    for (const b of named) {
      const meets = (x: string, y: string) =>
        CollisionLayers.gMask(scene, x) & CollisionLayers.gGroup(scene, y);
      expect(!!meets(a, b)).toBe(!!meets(b, a));
      if (a < b && meets(a, b)) pairs.push(`${a}-${b}`);
    }
  }
  expect(pairs.sort()).toEqual([
    'Bullet-Enemy',
    'Bullet-Prop',
    'Cell-Enemy',
    'Cell-Enemy_Bullet',
    'Cell-Prop',
    'Cell-Ray_Cell',
    'Cell-Road',
    'Del-Ray_Cell',
    'Del-Ray_Dock',
    'Dock-Ray_Dock',
    'Enemy-Player_Bullet',
    'Enemy-Role',
    'Enemy_Bullet-Role',
    'Ground-Ray_Ground',
    'Prop-Ray',
    'Prop-Role',
    'Ray-Role',
    'Road-Role',
  ]);
});

it('refuses HDR on devices without it, and allows switching it off', () => {
  const found = nodeSteps.acceptsHDR;
  const camera = new Camera();
  camera.enableHDR = true;
  installColorDepthRule();
  camera.enableHDR = false;
  camera.enableHDR = true;
  expect(camera.enableHDR).toBe(false);
  nodeSteps.acceptsHDR = found;
});

it('reports to a soldier which collider he has touched', () => {
  const touched: string[] = [];
  class Member extends Component {
    override onTriggerEnter(other: Component) {
      touched.push(other.owner.name);
    }
  }
  const scene = layeredScene(
    ['gate', 'dock'].map((name, i) => ({
      type: 'Sprite3D',
      props: { name, layer: [7, 11][i] },
      components: [
        { type: 'PhysicsCollider', shapes: [{ type: 'BoxColliderShape' }] } as object as { type: string },
      ],
    })),
  );
  const member = buildHierarchy({
    type: 'Sprite3D',
    props: { name: 'Player1' },
    components: [
      { type: 'Rigidbody3D', isTrigger: true, shapes: [{ type: 'BoxColliderShape' }] } as object as {
        type: string;
      },
    ],
  });
  scene.addChild(member);
  worldOf(scene).step();
  member.addComponent(Member);
  CollisionLayers.sGM(member, 'Cell');
  worldOf(scene).step();
  expect(touched).toEqual(['gate']);
});
