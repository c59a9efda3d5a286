import { expect, test } from 'vitest';
import { BoxShape, StaticCollider } from '../../collision';
import { Quat, Vec3 } from '../../engine';
import { Node3D } from '../../scene3d';
import { PathComponent } from '../paths/path-component';
import { FrameworkScene } from '../scenes/framework-scene';
import { BendRoad } from './bend-road';
import { RoadCharacter } from './road-character';
import { RoadPlace } from './road-place';
import type { RoadSegment } from './road-segment';
import { RoadSurface } from './road-surface';
import { StraightRoad } from './straight-road';
import { TurnRoad } from './turn-road';

const TURNED = 30;

function road<T extends RoadSegment>(
  scene: FrameworkScene,
  type: new () => T,
  markers: [x: number, z: number, width: number][],
): T {
  const node = new Node3D();
  markers.forEach(([x, z, width], i) => {
    const marker = node.addChild(new Node3D());
    marker.name = `rw_${i}`;
    marker.transform.localPosition = new Vec3(x, 0, z);
    marker.transform.localScale = new Vec3(width, 1, 1);
  });
  scene.addChild(node);
  return node.addComponent(type);
}

/**
 * Creates a road that runs 10 units along its node's +z, then 10 units along its +x. In the data of a path, x has the
 * opposite sign.
 */
function bend(scene: FrameworkScene): BendRoad {
  const node = new Node3D();
  const path = node.addChild(new Node3D());
  path.name = 'way';
  const zero = { x: 0, y: 0, z: 0 };
  const point = (x: number, z: number, i: number) => ({
    p: { x, y: 0, z },
    invec: { x: i === 1 ? 0 : x + 3, y: 0, z: i === 1 ? 7 : z },
    outvec: { x: i === 0 ? 0 : x - 3, y: 0, z: i === 0 ? 3 : z },
    seglen: i < 2 ? 10 : 0,
    length: Math.min(i + 1, 2) * 10,
    twist: 0,
    samples: [],
  });
  const points = [point(0, 0, 0), point(0, 10, 1), point(-10, 10, 2)];
  const spline = { points, place: zero, rotate: zero, scale: zero, length: 20, twist_mode: 1 };
  path.addComponent(PathComponent)._parse({ type: '', splines: [spline], selcurve: 0 });
  scene.addChild(node);
  const made = node.addComponent(BendRoad);
  made._parse({ type: '', pn: 'way' });
  return made;
}

// Each row: name, road, a position [x, z], its distance along the road and to the side, and the road's direction in
// degrees and width there. Position and direction are relative to the road's node, which the test moves and rotates.
test.each([
  [
    'straight',
    (s: FrameworkScene) =>
      road(s, StraightRoad, [
        [0, 0, 2],
        [0, 10, 4],
      ]),
    [1, 5],
    5,
    1,
    0,
    3,
  ],
  [
    'askew',
    (s: FrameworkScene) =>
      road(s, StraightRoad, [
        [0, 0, 2],
        [3, 4, 4],
      ]),
    [2.5, 2],
    2.5,
    1,
    0,
    3,
  ],
  [
    'left turn',
    (s: FrameworkScene) =>
      road(s, TurnRoad, [
        [0, 0, 2],
        [-5, 5, 4],
      ]),
    [-5, 4],
    2.5 * Math.PI,
    -1,
    -90,
    4,
  ],
  [
    'right turn',
    (s: FrameworkScene) =>
      road(s, TurnRoad, [
        [0, 0, 2],
        [5, 5, 4],
      ]),
    [5, 4],
    2.5 * Math.PI,
    1,
    90,
    4,
  ],
  ['bend', bend, [5, 9], 15, 1, 90, 1],
] as const)(
  '%s: a position converts to distances along and beside the road, and back',
  (_name, make, [x, z], length, beside, heading, width) => {
    const scene = new FrameworkScene();
    const segment = make(scene);
    const { transform } = segment.owner;
    transform.localPosition = new Vec3(100, 0, 0);
    transform.localRotationEuler = new Vec3(0, TURNED, 0);
    const place = new Vec3(x, 0, z);
    Vec3.transformQuat(place, transform.rotation, place);
    Vec3.add(place, transform.position, place);

    expect(segment.gW(place)).toBeCloseTo(width, 2);
    const found = new RoadPlace();
    expect(segment.gTR(length, found, beside)).toBe(true);
    expect(Vec3.distance(found.wp, place)).toBeLessThan(0.02);
    const ahead = new Vec3();
    Vec3.transformQuat(Vec3.FW, found.wq, ahead);
    const expected = new Quat();
    Quat.createFromYawPitchRoll(((TURNED + heading) * Math.PI) / 180, 0, 0, expected);
    expect(Quat.Angle(found.wq, expected)).toBeLessThan(0.5);
    // On the road, and 2 units above it.
    for (const height of [0, 2]) {
      place.y = height;
      expect([segment.gLen(place), segment.gCD(place)]).toEqual([
        expect.closeTo(length),
        expect.closeTo(beside),
      ]);
      expect(Vec3.distance(segment.gFw(place, new Vec3())!, ahead)).toBeLessThan(0.01);
    }
    scene.destroy();
  },
);

test('a character that walks from a straight road into a turn rotates with the road', () => {
  const scene = new FrameworkScene();
  const straight = road(scene, StraightRoad, [
    [0, 0, 2],
    [0, 10, 2],
  ]);
  const turn = road(scene, TurnRoad, [
    [0, 0, 2],
    [-5, 5, 2],
  ]);
  turn.owner.transform.localPosition = new Vec3(0, 0, 10);
  for (const [segment, z] of [
    [straight, 5],
    [turn, 5],
  ] as const) {
    const ground = segment.owner.addChild(new Node3D());
    ground.transform.localPosition = new Vec3(0, -0.1, z);
    ground.addComponent(RoadSurface);
    ground.addComponent(StaticCollider).colliderShape = new BoxShape(new Vec3(20, 0.2, 10));
  }
  const walker = new Node3D();
  const character = walker.addComponent(RoadCharacter);
  scene.addNode(walker);
  const headings: number[] = [];
  for (const [x, z] of [
    [0, 5],
    [0, 9],
    [-5 + 5 * Math.SQRT1_2, 10 + 5 * Math.SQRT1_2],
    [-5, 15],
  ]) {
    walker.transform.localPosition = new Vec3(x, 0, z);
    scene.update();
    headings.push(Math.round(walker.transform.rotationEuler.y) + 0);
  }
  expect(headings).toEqual([0, 0, -45, -90]);
  expect(character.gRoLen()).toBeCloseTo(2.5 * Math.PI);
  walker.transform.rotationEuler = new Vec3(0, 20, 0);
  scene.update();
  expect(walker.transform.rotationEuler.y).toBeCloseTo(20);
  scene.destroy();
  expect(character.gRoLen()).toBeNull();
});
