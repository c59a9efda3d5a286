import { afterEach, expect, it } from 'vitest';
import { Vec3 } from '../engine';
import * as W from '../framework';
import { type Component, Node3D } from '../scene3d';
import * as C from './index';
import { FovCache } from './stages/fov-cache';
import { Box, Sphere } from './targets/group-bounds';

afterEach(() => {
  C.CiC.ForcedDeltaTime = -1;
});

const alone = <T extends Component>(type: new () => T): T => new Node3D().addComponent(type);

const xyz = ({ x, y, z }: Vec3) => [x, y, z];
const sides = ({ xMin, xMax, yMin, yMax }: W.Rect) => [xMin, xMax, yMin, yMax];
const centreAndReach = ({ center, extent }: Box) => [...xyz(center), ...xyz(extent)];

function boxOf(from: number, to: number): Box {
  const box = new Box();
  C.TargetGroup.SetBoxMinMax(box, new Vec3(from, from, from), new Vec3(to, to, to));
  return box;
}

/** Creates a group with members at x = 0 and x = 10. The second has a quarter of the first one's weight. */
function groupOfTwo(): C.TargetGroup {
  const group = alone(C.TargetGroup);
  for (const [x, weight] of [
    [0, 4],
    [10, 1],
  ]) {
    const node = new Node3D();
    node.transform.localPositionX = x;
    group.AddTarget(node, weight, 2);
  }
  return group;
}

function sphereOf(group: C.TargetGroup, index: number, largestWeight: number): number[] {
  const sphere = new Sphere();
  C.TargetGroup.WeightedMemberSphere(group.m_Targets[index], new Vec3(2, 0, 0), largestWeight, sphere);
  return [sphere.center.x, sphere.radius];
}

/**
 * Calls `KeepBandOffPoles` for the band from 0.4 to 0.6 of a 60 degree field of view. Returns whether it was narrowed,
 * and its new edges in degrees.
 */
function guarded(direction: Vec3): unknown[] {
  const band = new W.Rect(0, 0.4, 1, 0.2);
  const narrowed = alone(C.CiCo).KeepBandOffPoles(band, direction, W.Vec3.UP, 60);
  return [narrowed, band.yMin * 60, band.yMax * 60];
}

function turnedTo(target: Vec3): number[] {
  const [turn, view] = [new W.Quat(), new W.Vec3()];
  const [state, middle] = [new C.CameraState(), new W.Rect(0.5, 0.5, 0, 0)];
  alone(C.CiCo).RotateToScreenBounds(state, middle, target, turn, 60, 60, 0.02);
  W.Vec3.transformQuat(W.Vec3.FW, turn, view);
  return xyz(view);
}

it.each<[string, () => unknown[], unknown[]]>([
  [
    'ScreenToOrtho, in place',
    () => {
      const rect = new W.Rect(0.25, 0.25, 0.5, 0.5);
      alone(C.CiFT).ScreenToOrtho(rect, 2, 2, rect);
      return sides(rect);
    },
    [-2, 2, -1, 1],
  ],
  [
    'OutsideOffset',
    () => {
      const [rect, out] = [new W.Rect(-2, -1, 4, 2), new W.Vec3(0, 0, 9)];
      return [new Vec3(3, -2, 5), new Vec3(1, 1, 5)].flatMap((point) => {
        alone(C.CiFT).OutsideOffset(point, rect, out);
        return xyz(out);
      });
    },
    [1, -1, 0, 0, 0, 0],
  ],
  [
    'GetTargetHeight by width, height and the larger of both',
    () => {
      const stage = alone(C.CiVC).AddStageComponent(C.CiFT);
      stage.VcamStateLens!.SensorSize.setValue(2, 1);
      return [0, 1, 2].map((mode) => {
        stage.m_GroupFramingMode = mode;
        return stage.GetTargetHeight(new Vec3(4, 1, 0));
      });
    },
    [2, 1, 2],
  ],
  [
    'GetScreenSpaceGroupBoundingBox, which moves the camera sideways to a group 10 units ahead',
    () => {
      const [camera, box] = [new W.Vec3(5, 0, -10), new Box()];
      const group = groupOfTwo();
      group.RemoveTarget(group.m_Targets[1].target!);
      group.m_Targets[0].radius = 0;
      group.RefreshGroup();
      C.CiFT.GetScreenSpaceGroupBoundingBox(group, camera, W.Quat.I, box);
      return [...xyz(camera), ...centreAndReach(box)];
    },
    [5 - Math.sqrt(20), 0, -10, 0, 0, 10, 5 - Math.sqrt(20), 0, 0],
  ],
  ['KeepBandOffPoles, straight down', () => guarded(new Vec3(0, -1, 0)), [true, 31, 36]],
  ['KeepBandOffPoles, straight up', () => guarded(new Vec3(0, 1, 0)), [true, 24, 29]],
  ['KeepBandOffPoles, level', () => guarded(new Vec3(0, 0, 1)), [false, 24, 36]],
  ['RotateToScreenBounds', () => turnedTo(new Vec3(3, 0, 4)), [0.6, 0, 0.8]],
  [
    'TrackLookAtPoint without a target',
    () => {
      const stage = alone(C.CiCo);
      stage.m_TrackedObjectOffset.setValue(9, 9, 9);
      const point = xyz(stage.TrackLookAtPoint(new Vec3(1, 2, 3), W.Vec3.UP, 0.1));
      return [...point, ...xyz(stage.m_FramedPoint)];
    },
    [1, 2, 3, 1, 2, 3],
  ],
  [
    'GuideRectToFovRect',
    () => {
      const out = new W.Rect();
      // At an aspect ratio of 1.732, a view that is 60 degrees high is 90 degrees wide.
      FovCache.GuideRectToFovRect(new W.Rect(0, 0, 0.5, 0.5), 60, 90, Math.sqrt(3), out);
      return sides(out);
    },
    [0, 0.5, 0, 0.5],
  ],
  ['SetBoxMinMax', () => centreAndReach(boxOf(-1, 3)), [1, 1, 1, 2, 2, 2]],
  [
    'EncapsulateV and Encapsulate',
    () => {
      const box = boxOf(0, 2);
      C.TargetGroup.EncapsulateV(box, new Vec3(4, 1, 1));
      C.TargetGroup.Encapsulate(box, boxOf(-2, 1));
      return centreAndReach(box);
    },
    [1, 0, 0, 3, 2, 2],
  ],
  [
    'WeightedMemberSphere',
    () => [sphereOf(groupOfTwo(), 1, 4), sphereOf(groupOfTwo(), 1, 0)].flat(),
    [4, 0.5, 10, 2],
  ],
  [
    'CalculateBoundingBox',
    () => {
      const box = new Box();
      groupOfTwo().CalculateBoundingBox(new Vec3(2, 0, 0), 4, box);
      return centreAndReach(box);
    },
    [1.25, 0, 0, 3.25, 2, 2],
  ],
  [
    'FrameSlotOf and PushCameraOverride',
    () => {
      const brain = alone(C.CiBr);
      const slot = brain.FrameSlotOf(7);
      const id = brain.PushCameraOverride(-1, null, null, 0, 0.5);
      return [slot, id, brain.FrameSlotOf(id), brain.FrameSlotOf(7)];
    },
    [1, 8, 2, 1],
  ],
  [
    'BrainDeltaSeconds for either clock',
    () => {
      const brain = alone(C.CiBr);
      C.CiC.ForcedDeltaTime = 0.25;
      return [brain.BrainDeltaSeconds(true), brain.BrainDeltaSeconds(false)];
    },
    [0.25, 0.25],
  ],
  [
    'ApplyPositionBlendMethod',
    () =>
      [0, 1, 2, 3, 4].map((method) => {
        const state = new C.CameraState();
        alone(C.CiVC).ApplyPositionBlendMethod(state, method);
        return state.BlendHint;
      }),
    [0, 4, 8, 16, 0],
  ],
])('%s', (_, call, answer) => {
  expect(call()).toEqual(answer.map((part) => (typeof part === 'number' ? expect.closeTo(part, 6) : part)));
});

it('has properties for the first four custom blendables of a shot, and a list of the others', () => {
  const state = new C.CameraState();
  const slots = () =>
    [state.mCustom0, state.mCustom1, state.mCustom2, state.mCustom3].map(({ m_Weight }) => m_Weight);
  expect([slots(), state.m_CustomOverflow]).toEqual([[0, 0, 0, 0], null]);
  for (const m_Weight of [1, 2, 3, 4, 5]) state.MergeCustomBlendable({ m_Custom: {}, m_Weight });
  expect(slots()).toEqual([1, 2, 3, 4]);
  expect(state.m_CustomOverflow).toMatchObject([{ m_Weight: 5 }]);
});

it('also keeps the fields of scene files that the rig itself does not use', () => {
  const [brain, copy] = [alone(C.CiBr), alone(C.CiBr)];
  expect(brain).toMatchObject({ m_ShowCameraFrustum: true, m_IgnoreTimeScale: false });
  brain._parse({ m_ShowCameraFrustum: false, m_IgnoreTimeScale: true });
  brain._cloneTo(copy);
  expect(copy).toMatchObject({ m_ShowCameraFrustum: false, m_IgnoreTimeScale: true });

  const camera = alone(C.CiVC);
  camera._parse({ m_Lens: { Dutch: 3, LensShift: { x: 1, y: 2 } } });
  expect(camera.m_Lens).toMatchObject({ Dutch: 3, FieldOfView: 40, LensShift: { x: 1, y: 2 } });
});
