import type { Xy, Xyz } from '../../engine';
import * as W from '../../framework';
import { Component, type Node3D } from '../../scene3d';
import { EPSILON } from '../geometry/tolerance';
import { Box, encapsulateBox, encapsulatePoint, Sphere, setBoxMinMax } from './group-bounds';
import {
  averagePosition,
  averageRotation,
  type GroupMember,
  largestWeight,
  targetOf,
  weightedMemberSphere,
} from './group-members';

/** Position of the group's node: centre of the members' bounding sphere, or their weighted average position. */
const PositionMode = { GroupCenter: 0, GroupAverage: 1 } as const;
/** Rotation of the group's node: left alone, or the weighted average of its members. */
const RotationMode = { Manual: 0, GroupAverage: 1 } as const;
const GroupUpdateMethod = { Update: 0, ManualRefresh: 1, LateUpdate: 2 } as const;

const place = new W.Vec3();
const turn = new W.Quat();
const sphere = new Sphere();
const toView = new W.M4();
const flat = new Box();
const cube = new Box();

/** Several nodes as one camera target, with the group's own node in their middle and bounds around them all. */
export class TargetGroup extends Component {
  static readonly SetBoxMinMax = setBoxMinMax;
  static readonly EncapsulateV = encapsulatePoint;
  static readonly Encapsulate = encapsulateBox;
  static readonly WeightedMemberSphere = weightedMemberSphere;

  m_PositionMode: number = PositionMode.GroupCenter;
  m_RotationMode: number = RotationMode.Manual;
  m_UpdateMethod: number = GroupUpdateMethod.LateUpdate;
  readonly m_Targets: GroupMember[] = [];
  /** Bounds of all members, computed by the last `RefreshGroup`. */
  readonly BoundingSphere = new Sphere();
  readonly BoundingBox = new Box();
  private readonly m_AveragePos = new W.Vec3();
  private m_LargestWeight = 0;

  get GroupNode(): Node3D {
    return this.owner;
  }
  get IsEmpty(): boolean {
    for (const member of this.m_Targets) if (targetOf(member) && member.weight > EPSILON) return false;
    return true;
  }

  AddTarget(target: Node3D, weight: number, radius: number): void {
    this.m_Targets.push({ target, weight, radius });
  }
  /** Removes a node from the group. If it was added twice, only the later entry is removed. */
  RemoveTarget(target: Node3D): void {
    const index = this.IndexOfTarget(target);
    if (index >= 0) this.m_Targets.splice(index, 1);
  }
  IndexOfTarget(target: Node3D): number {
    let index = this.m_Targets.length - 1;
    while (index >= 0 && this.m_Targets[index].target !== target) index--;
    return index;
  }
  ClampMembers(): void {
    for (const member of this.m_Targets) {
      member.weight = Math.max(0, member.weight);
      member.radius = Math.max(0, member.radius);
    }
  }

  override onUpdate(): void {
    if (this.m_UpdateMethod === GroupUpdateMethod.Update) this.RefreshGroup();
  }
  override onLateUpdate(): void {
    if (this.m_UpdateMethod === GroupUpdateMethod.LateUpdate) this.RefreshGroup();
  }

  RefreshGroup(): void {
    const { transform } = this.owner;
    this.m_LargestWeight = largestWeight(this.m_Targets);
    if (!averagePosition(this.m_Targets, this.m_AveragePos)) transform.position.cloneTo(this.m_AveragePos);
    this.CalculateBoundingBox(this.m_AveragePos, this.m_LargestWeight, this.BoundingBox);
    this.ComputeBoundingSphere();
    const atCentre = this.m_PositionMode === PositionMode.GroupCenter;
    transform.position = atCentre ? this.BoundingSphere.center : this.m_AveragePos;
    if (this.m_RotationMode !== RotationMode.GroupAverage) return;
    if (averageRotation(this.m_Targets, turn)) transform.rotation = turn;
  }

  /** Bounding sphere of a member, scaled by its weight. An unknown index returns that of the whole group. */
  GetWeightedBoundsForMember(index: number, out: Sphere): void {
    const member = this.m_Targets[index];
    if (member) weightedMemberSphere(member, this.m_AveragePos, this.m_LargestWeight, out);
    else this.BoundingSphere.cloneTo(out);
  }

  /** Sets `out` to the group's bounding box in the local axes of `observer`, which is a row-major world matrix. */
  GetViewBoundingBox(observer: W.M4, out: Box): void {
    W.M4.invert(observer, toView);
    out.setCube(W.M4.MultiplyPoint3x4(toView, this.m_AveragePos, place));
    for (let i = 0; i < this.m_Targets.length; i++) {
      this.GetWeightedBoundsForMember(i, sphere);
      cube.setCube(W.M4.MultiplyPoint3x4(toView, sphere.center, place), sphere.radius);
      encapsulateBox(out, cube);
    }
  }

  /**
   * Computes how an observer sees the group: `outMin` and `outMax` are angles in degrees (x upwards, y sideways),
   * `outDepths` the smallest (x) and the largest depth (y). All are 0 if no member is in front of the observer.
   */
  GetViewSpaceAngularBounds(observer: W.M4, outMin: Xy, outMax: Xy, outDepths: Xy): void {
    W.M4.invert(observer, toView);
    outDepths.x = Number.POSITIVE_INFINITY;
    outDepths.y = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < this.m_Targets.length; i++) {
      this.GetWeightedBoundsForMember(i, sphere);
      const { x, y, z } = W.M4.MultiplyPoint3x4(toView, sphere.center, place);
      if (z < EPSILON) continue;
      // The member's centre, projected to the plane at distance 1 from the observer.
      place.setValue(x / z, y / z, 1);
      cube.setCube(place, sphere.radius / z);
      if (outDepths.x > outDepths.y) flat.setCube(place);
      encapsulateBox(flat, cube);
      outDepths.x = Math.min(outDepths.x, z - sphere.radius);
      outDepths.y = Math.max(outDepths.y, z + sphere.radius);
    }
    if (outDepths.x > outDepths.y) {
      flat.setCube(W.Vec3.Z);
      outDepths.x = outDepths.y = 0;
    }
    flat.gMin(place);
    anglesTo(place, outMin);
    flat.gMax(place);
    anglesTo(place, outMax);
  }

  /** Bounding box of all members, given their average position and largest weight. */
  CalculateBoundingBox(average: Xyz, largest: number, out: Box): void {
    out.setCube(average);
    if (largest <= EPSILON) return;
    for (const member of this.m_Targets) {
      weightedMemberSphere(member, average, largest, sphere);
      cube.setCube(sphere.center, sphere.radius);
      encapsulateBox(out, cube);
    }
  }

  private ComputeBoundingSphere(): void {
    const whole = this.BoundingSphere;
    this.owner.transform.position.cloneTo(whole.center);
    whole.radius = 1;
    let first = true;
    for (const member of this.m_Targets) {
      if (!targetOf(member) || member.weight < EPSILON) continue;
      weightedMemberSphere(member, this.m_AveragePos, this.m_LargestWeight, sphere);
      if (first) sphere.cloneTo(whole);
      else whole.Encapsulate(sphere);
      first = false;
    }
  }
}

/** Angles in degrees (x upwards, y sideways) to a point on the plane at distance 1. */
function anglesTo(point: Xyz, out: Xy): void {
  out.x = Math.atan(point.y) * W.Mathf.RadToDeg;
  out.y = Math.atan(point.x) * W.Mathf.RadToDeg;
}
