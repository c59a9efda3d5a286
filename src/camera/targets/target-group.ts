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

/** Where the group's node goes: the middle of what the members fill, or their weighted mean. */
const PositionMode = { GroupCenter: 0, GroupAverage: 1 } as const;
/** How the group's node turns: not at all, or as its members are turned on average. */
const RotationMode = { Manual: 0, GroupAverage: 1 } as const;
const GroupUpdateMethod = { Update: 0, ManualRefresh: 1, LateUpdate: 2 } as const;

const place = new W.Vec3();
const turn = new W.Quat();
const sphere = new Sphere();
const toView = new W.M4();
const flat = new Box();
const cube = new Box();

/** Several nodes as one target: its node keeps to their middle, and cameras ask it how much room they take. */
export class TargetGroup extends Component {
  static readonly SetBoxMinMax = setBoxMinMax;
  static readonly EncapsulateV = encapsulatePoint;
  static readonly Encapsulate = encapsulateBox;
  static readonly WeightedMemberSphere = weightedMemberSphere;

  m_PositionMode: number = PositionMode.GroupCenter;
  m_RotationMode: number = RotationMode.Manual;
  m_UpdateMethod: number = GroupUpdateMethod.LateUpdate;
  readonly m_Targets: GroupMember[] = [];
  /** As they were at the last refresh. */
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
  /** Of a node that stands there twice the later entry goes. */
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

  /** The room that a member takes by its weight; that of the whole group for an index without a member. */
  GetWeightedBoundsForMember(index: number, out: Sphere): void {
    const member = this.m_Targets[index];
    if (member) weightedMemberSphere(member, this.m_AveragePos, this.m_LargestWeight, out);
    else this.BoundingSphere.cloneTo(out);
  }

  /** The group's box in the axes of an observer: its placement, row by row. */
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
   * Between which angles the observer sees the group, in degrees (x upwards, y round), and from which depth to which.
   * All are 0 when no member is in front of it.
   */
  GetViewSpaceAngularBounds(observer: W.M4, outMin: Xy, outMax: Xy, outDepths: Xy): void {
    W.M4.invert(observer, toView);
    outDepths.x = Number.POSITIVE_INFINITY;
    outDepths.y = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < this.m_Targets.length; i++) {
      this.GetWeightedBoundsForMember(i, sphere);
      const { x, y, z } = W.M4.MultiplyPoint3x4(toView, sphere.center, place);
      if (z < EPSILON) continue;
      // On a plane at distance 1.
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

  /** The box round all members, seen from this mean. */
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

/** Of a point on the plane at distance 1. */
function anglesTo(point: Xyz, out: Xy): void {
  out.x = Math.atan(point.y) * W.Mathf.RadToDeg;
  out.y = Math.atan(point.x) * W.Mathf.RadToDeg;
}
