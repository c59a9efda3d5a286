/*
 * Checks the node helpers on small trees built in memory: search by name, placement, conversion
 * between local, world and stage space, component handling and particle control. Expected values
 * are worked out by hand, except that the orthographic conversions are compared with the general
 * projection and then reversed. Apart from the tree of the search tests, nodes are created inside
 * each test. The stage is shared, so the test that resizes it has to set a size again for the
 * tests after it.
 */
import { describe, expect, it } from 'vitest';
import { BoxShape, CharacterController, RigidBody, StaticCollider } from '../../collision';
import { stage } from '../../display';
import { Quat, Vec3 } from '../../engine';
import { Camera, Component, Node3D, ParticleEmitter, Scene3D } from '../../scene3d';
import { ComponentTools as Comp } from './component-tools';
import { NodeTools as TR3 } from './node-tools';

/** A node's name, followed by its children. */
type Tree = [string, ...Tree[]];
function tree([name, ...children]: Tree): Node3D {
  const node = new Node3D();
  node.name = name;
  for (const child of children) node.addChild(tree(child));
  return node;
}

/**
 * Compares by distance, since rotations and matrix inversion leave rounding errors; the message
 * prints both points on failure.
 */
function close(v: Vec3, x: number, y: number, z: number): void {
  expect(Vec3.distance(v, { x, y, z }), `${Vec3.DStr(v)} is not ${x} ${y} ${z}`).toBeLessThan(1e-4);
}

describe('finding', () => {
  // The root shares its name with its second child, and `player1` sits deeper but earlier than
  // that child. Both are needed to tell the search order and the skipped start node apart.
  const root = tree(['player', ['a', ['gate1', ['player1']]], ['player', ['gate2']], ['gate3']]);

  it('searches the tree parents first, without the start node', () => {
    expect(TR3.Find(root, 'player')).toBe(root.children[1]);
    // The third argument accepts part of a name. The walk finishes the branch of `a` first, so it
    // meets `player1` before the second child `player`.
    expect(TR3.Find(root, 'play', true)?.name).toBe('player1');
    // Results follow the order of the tree, not the order of the names asked for.
    expect(TR3.FindMul(root, ['gate', 'player1'], true).map((node) => node.name)).toEqual([
      'gate1',
      'player1',
      'gate2',
      'gate3',
    ]);
    // Without the partial flag, `gate` equals no name. A null root gives null or an empty list
    // instead of throwing.
    expect([TR3.Find(root, 'gate'), TR3.Find(null, 'a'), TR3.FindMul(null, ['a'])]).toEqual([null, null, []]);
    expect(TR3.FindParent(TR3.Find(root, 'player1')!, 'a')?.name).toBe('a');
    // Only direct children count: `gate1` is a grandchild, so its index is -1.
    expect([TR3.ChildIndex(root, 'gate3'), TR3.ChildIndex(root, 'gate1'), TR3.ChildIndex(null, 'a')]).toEqual(
      [2, -1, -1],
    );
  });
});

describe('placing', () => {
  it('moves a child to the origin; keeps its world scale only if the scale of the parent is about 1', () => {
    // Returns the world scale of a child that had scale 2 before it was added under a parent of
    // the given scale.
    const sizeUnder = (parentScale: number) => {
      const parent = new Node3D();
      parent.transform.localScale = new Vec3(parentScale);
      parent.transform.localRotationEuler = new Vec3(0, 90, 0);
      parent.transform.localPosition = new Vec3(3, 0, 0);
      const child = new Node3D();
      child.transform.localScale = new Vec3(2);
      child.transform.localPosition = new Vec3(5);
      TR3.addChild(parent, child);
      close(child.transform.position, 3, 0, 0);
      expect(child.transform.rotationEuler.y).toBeCloseTo(90);
      return child.transform.scale.x;
    };
    // The range around 1 excludes its ends: under 1.05 the child keeps its world scale of 2, but
    // under 1.1 its local scale becomes 1, so its world scale is the parent's 1.1.
    expect([1, 1.05, 1.1, 3].map(sizeUnder)).toEqual([2, 2, 1.1, 3].map((size) => expect.closeTo(size)));
  });

  it('sets the given values, and allows chained calls on one node', () => {
    const parent = tree(['p', ['c']]);
    const [child] = parent.children;
    parent.transform.localPosition = new Vec3(0, 1, 0);
    // The parent is at y = 1, so world (1, 1, 1) becomes local (1, 0, 1). The partial angle object
    // sets y and leaves x and z as they were.
    TR3.addChild(parent, child, { wp: [1, 1, 1], ls: 2, le: { y: 30 } });
    close(child.transform.localPosition, 1, 0, 1);
    close(child.transform.localRotationEuler, 0, 30, 0);
    // The later calls name no node and act on the one given first. Null leaves the scale at 3.
    TR3.SetLP([0, 1, 0], child).SetLS(3).SetLS(null);
    close(child.transform.localPosition, 0, 1, 0);
    close(child.transform.localScale, 3, 3, 3);
  });

  it('converts between local and world space', () => {
    const node = new Node3D();
    node.transform.localPosition = new Vec3(1, 2, 3);
    node.transform.localRotationEuler = new Vec3(0, 90, 0);
    node.transform.localScale = new Vec3(2);
    const p = new Vec3(0, 0, 1);
    // The quarter turn about y takes +z to +x, so the point lands at (1, 2, 3) + (1, 0, 0); the
    // scale of 2 is ignored.
    close(TR3.TransformPoint(node.transform, p, new Vec3()), 2, 2, 3);
    // With the matrix the scale counts, giving an offset of 2. `p` is both input and output, so it
    // now holds the world point that the next line converts back.
    close(TR3.TransformPoint(node.transform, p, p, true), 3, 2, 3);
    close(TR3.InverseTransformPoint(node.transform, p, p), 0, 0, 1);
    const target = new Node3D();
    target.transform.localPosition = new Vec3(1, 2, 0);
    TR3.LookAtZ(node, target);
    // The target is 3 units away and the node's scale is 2, hence 1.5. After the turn, all of that
    // lies on the local y axis.
    close(TR3.InverseTransformPoint(node.transform, target.transform.position, p), 0, 1.5, 0);
  });

  it('rotates one direction into another, even the opposite one', () => {
    const q = new Quat();
    // Opposite vectors leave the rotation axis open; here a half turn about y is expected.
    TR3.FromToRotation(new Vec3(1, 0, 0), new Vec3(-1, 0, 0), q);
    expect(q).toMatchObject({ x: expect.closeTo(0), y: 1, z: 0, w: 0 });
    const a = new Vec3(1, 0.5, 0.25);
    // The conversion may rewrite its arguments, so it gets a copy and `a` stays available for the
    // check.
    TR3.FromToRotation(a.clone(), new Vec3(-1, -0.5, -0.25), q);
    Vec3.transformQuat(a, q, a);
    close(a, -1, -0.5, -0.25);
  });
});

describe('stage points', () => {
  it('match the position at which the camera shows a world point, and convert back', () => {
    const camera = new Camera();
    camera.transform.localPosition = new Vec3(0, 10, -10);
    camera.transform.lookAt(new Vec3(0, 0, 0), Vec3.UP);
    const out = new Vec3();
    TR3.WorldToScreen2(camera, new Vec3(0, 0, 0), out);
    close(out, stage.width / 2, stage.height / 2, -Math.SQRT2 * 10);
    // The camera looks along +z, so +x is on the left.
    const world = new Vec3(1, 2, 3);
    TR3.WorldToScreen2(camera, world, out);
    expect([out.x < stage.width / 2, out.y < stage.height / 2]).toEqual([true, true]);
    // The projection returns a negative z in front of the camera, while the way back expects a
    // positive distance.
    out.z = -out.z;
    close(TR3.ScreenToWorld(camera, out, out), 1, 2, 3);
    // With a field of view of 60 degrees, a point 30 degrees above the view direction is at the stage's top edge.
    camera.transform.localRotationEuler = new Vec3(0, 0, 0);
    // Without rotation the camera looks along -z, so this point is 1 unit ahead and tan 30° ≈
    // 0.577 above the centre, which is half the visible height there.
    TR3.WorldToScreen2(camera, new Vec3(0, 10 + Math.tan(Math.PI / 6), -11), out);
    expect(out.y).toBeCloseTo(0);
  });

  it('keep the left and right edges of an orthographic view on taller screens', () => {
    const camera = new Camera();
    camera.orthographic = true;
    // A view 10 units high on a 640 by 1138 stage is about 5.62 wide, so its right edge is at x ≈
    // 2.81.
    const edge = new Vec3((10 * 640) / 1138 / 2, 0, -1);
    const out = new Vec3();
    for (const height of [640, 800]) {
      stage.resize(360, height);
      TR3.WorldToScreen2(camera, edge, out);
      // Zero digits allow an error of half a unit, as 360 by 640 is not exactly the ratio used for
      // `edge`.
      expect(out.x).toBeCloseTo(stage.width, 0);
    }
    // The stage outlives this test, and the next one reads its size.
    stage.resize(640, 1138);
  });

  it('convert back for level and tilted orthographic cameras', () => {
    const camera = new Camera();
    camera.orthographic = true;
    camera.transform.localPosition = new Vec3(1, 5, -3);
    for (const tilt of [0, -40]) {
      // The half turn about y makes the camera look along +z, which the flat conversions require.
      camera.transform.localRotationEuler = new Vec3(tilt, 180, 0);
      // The plane passed below is 7. It means z for a level camera and y for a tilted one, so each
      // point has its 7 in that coordinate.
      const world = tilt === 0 ? new Vec3(2, 4, 7) : new Vec3(2, 7, 4);
      const at = { x: 0, y: 0 };
      const back = new Vec3();
      TR3.W2ScO(world, at, camera);
      const seen = new Vec3();
      TR3.WorldToScreen2(camera, world, seen);
      expect([at.x, at.y], `tilt ${tilt}`).toEqual([expect.closeTo(seen.x, 3), expect.closeTo(seen.y, 3)]);
      TR3.ScreenToWorldOrtho(at, back, 7, camera);
      close(back, world.x, world.y, world.z);
    }
  });
});

describe('components', () => {
  class Walk extends Component {}
  class Body extends Component {
    /**
     * Makes `Comp.destroy(node)` spare this component; passing false removes it as well.
     */
    override keep = true;
  }

  it('can be found or added, replaced, destroyed, enabled and disabled', () => {
    const scene = new Scene3D();
    const node = scene.addChild(tree(['n', ['child']]));
    const walk = Comp.auto(node, Walk);
    expect(Comp.auto(node, Walk)).toBe(walk);
    // With true, the existing component is destroyed and a new one takes its place.
    const fresh = Comp.auto(node, Walk, true);
    expect([fresh === walk, walk.destroyed, Comp.auto(node, Walk) === fresh]).toEqual([false, true, true]);
    const below = Comp.auto(node.children[0], Walk);
    expect(Comp.CompsInTree(scene, Walk)).toEqual([fresh, below]);
    Comp.DisableAll(scene);
    expect([fresh.running, below.running]).toEqual([false, false]);
    Comp.auto(node, Body);
    Comp.destroy(node);
    expect(node.components.map((component) => component.constructor)).toEqual([Body]);
    Comp.destroy(node, false);
    expect(node.components).toEqual([]);
  });

  it('include a collider that can be configured', () => {
    const node = new Node3D();
    // The node has no collider yet, so there is nothing to configure and the result is false.
    expect(Comp.SetCollider(node, { t: true })).toBe(false);
    expect(Comp.SetCollider(node, { n: true, k: true, t: true, g: 4, m: 8 })).toBe(true);
    expect(node.getComponent(RigidBody)).toMatchObject({
      isTrigger: true,
      isKinematic: true,
      collisionGroup: 4,
      canCollideWith: 8,
    });
    expect(node.getComponent(StaticCollider)).toBeNull();
  });

  it('include a static collider that can become a character controller', () => {
    const node = new Node3D();
    // Without a static collider the call adds nothing.
    Comp.ToController(node, { g: 1 });
    expect(node.components).toEqual([]);
    const fixed = node.addComponent(StaticCollider);
    fixed.colliderShape = new BoxShape();
    Comp.ToController(node, { g: 8, m: 3 });
    expect(node.getComponent(CharacterController)).toMatchObject({
      colliderShape: fixed.colliderShape,
      collisionGroup: 8,
      canCollideWith: 3,
    });
    // The static collider stays on the node but is disabled, and the controller now counts as the
    // collider to configure.
    expect([fixed.enabled, Comp.SetCollider(node, { c: true, t: true })]).toEqual([false, true]);
  });
});

it('restarts and stops the particles of a whole tree', () => {
  const scene = new Scene3D();
  const effect = scene.addChild(tree(['effect', ['sparks']]));
  const emitters = [effect, effect.children[0]].map((node) => {
    const emitter = node.addComponent(ParticleEmitter);
    // One burst of 3 at time 0 without looping makes the particle count exact.
    emitter.settings = { lifetime: 1, looping: false, bursts: [{ time: 0, min: 3, max: 3 }] };
    emitter.stop();
    return emitter;
  });
  const counts = () => {
    // A step of 0.01 lets the burst fire but is far below the lifetime of 1, so no particle
    // expires between checks.
    scene.runAnimators(0.01);
    return emitters.map((emitter) => emitter.count);
  };
  expect(counts()).toEqual([0, 0]);
  TR3.playParticle(effect);
  expect(counts()).toEqual([3, 3]);
  TR3.playParticle(effect);
  // Still 3 and not 6: playing again drops the particles of the previous run.
  expect(counts()).toEqual([3, 3]);
  TR3.stopParticle(effect);
  expect(counts()).toEqual([0, 0]);
});
