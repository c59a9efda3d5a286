import type { Xyz } from '../../engine';
import * as W from '../../framework';
import type { Component, Node3D } from '../../scene3d';
import { VectorGeometry } from '../geometry/vector-geometry';
import type { CameraState } from '../state/camera-state';
import { Stage, StageComponent } from '../virtual-camera/stage-component';
import { takeSettings } from './settings';

/** Settings that scene files may give, besides `FollowDamping` and `ShoulderOffset`. */
const numbers = ['VerticalArmLength', 'CameraSide', 'CameraDistance', 'CameraRadius'];

const place = new W.Vec3();
const turn = new W.Quat();
const heading = new W.Quat();
const inverse = new W.Quat();
const ahead = new W.Vec3();
const flat = new W.Vec3();
const damping = new W.Vec3();
const made = new W.Vec3();
const shoulder = new W.Vec3();
const hand = new W.Vec3();

/**
 * Over-the-shoulder camera. Three offsets lead to its position: from the follow target to the target's shoulder, on to
 * the hand, and back to the camera.
 */
export class Shoulder extends StageComponent {
  readonly Stage = Stage.Body;
  // "Heading" in the comments below is the horizontal direction in which the target faces.

  /** Damping times in seconds: sideways, upwards and along the target's heading. */
  readonly FollowDamping = new W.Vec3(0.1, 0.5, 0.3);
  /** Offset from the target to the shoulder: sideways, upwards and along the target's heading. */
  readonly ShoulderOffset = new W.Vec3(0.5, -0.4, 0);
  /** Distance from the shoulder to the hand, along the target's local up axis. */
  VerticalArmLength = 0.4;
  /** Side of the shoulder: 1 as in `ShoulderOffset`, 0 the opposite side, 0.5 the middle. */
  CameraSide = 1;
  /** Distance from the hand back to the camera. */
  CameraDistance = 2;
  /** Radius for outside callers that keep the camera out of walls; unused by the rig itself. */
  CameraRadius = 0;
  private readonly m_PreviousFollowTargetPosition = new W.Vec3();
  /** How far the camera lags behind the target: sideways, upwards and along the target's heading. */
  private readonly m_DampingCorrection = new W.Vec3();

  get IsValid(): boolean {
    return this.enabled && this.FollowTarget !== null;
  }

  override _parse(record: { FollowDamping?: Xyz; ShoulderOffset?: Xyz }): void {
    const { FollowDamping: times, ShoulderOffset: offset } = record;
    if (times) this.FollowDamping.setValue(times.x, times.y, times.z);
    // The x axis is mirrored in scene files.
    if (offset) this.ShoulderOffset.setValue(-offset.x, offset.y, offset.z);
    takeSettings(this, record, numbers);
  }

  override _cloneTo(other: Component): void {
    const stage = other as Shoulder;
    this.FollowDamping.cloneTo(stage.FollowDamping);
    this.ShoulderOffset.cloneTo(stage.ShoulderOffset);
    takeSettings(stage, this, numbers);
  }

  Reset(): void {
    this.FollowDamping.setValue(0.1, 0.5, 0.3);
    this.ShoulderOffset.setValue(0.5, -0.4, 0);
    this.VerticalArmLength = 0.4;
    this.CameraSide = 1;
    this.CameraDistance = 2;
    this.CameraRadius = 0.02;
  }

  MutateCameraState(state: CameraState, deltaTime: number): void {
    if (!this.IsValid) return;
    this.PlaceCamera(state, this.goesOn(deltaTime) ? deltaTime : -1);
  }

  override OnTargetObjectWarped(target: Node3D, positionDelta: Xyz): void {
    if (target !== this.FollowTarget) return;
    const last = this.m_PreviousFollowTargetPosition;
    W.Vec3.add(last, positionDelta, last);
  }

  override GetMaxDampTime(): number {
    const { x, y, z } = this.FollowDamping;
    return Math.max(x, y, z);
  }

  /** Writes the last positions of target, shoulder and hand to the arguments. */
  ReportRig(outRoot: W.Vec3, outShoulder: W.Vec3, outHand: W.Vec3): void {
    this.m_PreviousFollowTargetPosition.cloneTo(outRoot);
    this.FollowTargetRotation(turn);
    this.findHeading(this.VirtualCamera?.State.ReferenceUp ?? W.Vec3.UP);
    this.GetRigPoints(outRoot, outShoulder, outHand);
  }

  private PlaceCamera(state: CameraState, deltaTime: number): void {
    this.FollowTargetPosition(place);
    this.FollowTargetRotation(turn);
    this.findHeading(state.ReferenceUp);
    this.lagBehind(deltaTime);
    place.cloneTo(this.m_PreviousFollowTargetPosition);
    this.GetRigPoints(place, shoulder, hand);
    W.Vec3.scale(ahead, this.CameraDistance - this.m_DampingCorrection.z, ahead);
    W.Vec3.subtract(hand, ahead, state.RawPosition);
    turn.cloneTo(state.RawOrientation);
  }

  /** Adds the target's movement to the camera's lag behind it, then reduces the lag by damping. */
  private lagBehind(deltaTime: number): void {
    const lag = this.m_DampingCorrection;
    if (deltaTime < 0) {
      lag.setValue(0, 0, 0);
      return;
    }
    W.Vec3.subtract(this.m_PreviousFollowTargetPosition, place, made);
    W.Quat.invert(heading, inverse);
    W.Vec3.transformQuat(made, inverse, made);
    W.Vec3.add(lag, made, lag);
    lag.cloneTo(made);
    this.FollowDamping.cloneTo(damping);
    this.VirtualCamera!.DetachedFollowTargetDamp(made, damping, deltaTime);
    W.Vec3.subtract(lag, made, lag);
  }

  /**
   * Sets `heading` to an upright rotation that faces the same way as the target, or to the target's own rotation if the
   * target looks straight up or down.
   */
  private findHeading(up: Xyz): void {
    W.Vec3.transformQuat(W.Vec3.FW, turn, ahead);
    W.Vec3.onPlane(ahead, up, flat);
    if (VectorGeometry.AlmostZero(flat)) turn.cloneTo(heading);
    else W.Quat.LoRo(flat, up, heading);
  }

  private GetRigPoints(root: Xyz, outShoulder: W.Vec3, outHand: W.Vec3): void {
    const { ShoulderOffset: offset, m_DampingCorrection: lag } = this;
    const x = W.Mathf.Lerp(-offset.x, offset.x, this.CameraSide);
    outShoulder.setValue(x + lag.x, offset.y + lag.y, offset.z);
    W.Vec3.transformQuat(outShoulder, heading, outShoulder);
    W.Vec3.add(root, outShoulder, outShoulder);
    outHand.setValue(0, this.VerticalArmLength, 0);
    W.Vec3.transformQuat(outHand, turn, outHand);
    W.Vec3.add(outShoulder, outHand, outHand);
  }
}
