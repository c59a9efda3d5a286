import type { Xyz } from '../../engine';
import * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { EPSILON } from '../geometry/tolerance';
import type { Sphere } from './group-bounds';
import { TargetPoseCache } from './target-pose-cache';

export interface GroupMember {
  target: Node3D | null;
  /**
   * Influence on the group's average position and rotation. In the group's bounds, a member lighter than the heaviest
   * one counts as smaller and closer to the average position.
   */
  weight: number;
  radius: number;
}

const place = new W.Vec3();
const turn = new W.Quat();

/** The member's node, or null if that was destroyed. */
export function targetOf({ target }: GroupMember): Node3D | null {
  return target && !target.destroyed ? target : null;
}

export function largestWeight(members: readonly GroupMember[]): number {
  let largest = 0;
  for (const member of members) if (targetOf(member)) largest = Math.max(largest, member.weight);
  return largest;
}

/** Writes the weighted average position to `out`. False if no member has any weight. */
export function averagePosition(members: readonly GroupMember[], out: W.Vec3): boolean {
  let total = 0;
  out.setValue(0, 0, 0);
  for (const member of members) {
    const target = targetOf(member);
    if (!target) continue;
    total += member.weight;
    TargetPoseCache.GetTargetPosition(target, place);
    W.Vec3.scale(place, member.weight, place);
    W.Vec3.add(out, place, out);
  }
  if (total <= EPSILON) return false;
  W.Vec3.div(out, total, out);
  return true;
}

/** Writes the weighted average rotation to `out`. False if no member has any weight. */
export function averageRotation(members: readonly GroupMember[], out: W.Quat): boolean {
  let total = 0;
  for (const member of members) {
    const target = targetOf(member);
    if (!target || member.weight <= 0) continue;
    total += member.weight;
    TargetPoseCache.GetTargetRotation(target, turn);
    W.Quat.slerp(out, turn, member.weight / total, out);
  }
  return total > EPSILON;
}

/** Bounding sphere of a member, scaled by its weight. Without a target, it is a point at the average position. */
export function weightedMemberSphere(member: GroupMember, average: Xyz, largest: number, out: Sphere): void {
  out.center.setValue(average.x, average.y, average.z);
  out.radius = 0;
  const target = targetOf(member);
  if (!target) return;
  const share = largest > EPSILON ? Math.min(1, Math.max(0, member.weight) / largest) : 1;
  TargetPoseCache.GetTargetPosition(target, place);
  W.Vec3.lerp(out.center, place, share, out.center);
  out.radius = member.radius * share;
}
