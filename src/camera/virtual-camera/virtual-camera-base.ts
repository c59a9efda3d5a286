import type { Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { BlendDefinition } from '../blend/blend-definition';
import type { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';
import { RigCore } from '../core/rig-core';
import { StandbyUpdate } from '../core/update-filter';
import { BlendHint } from '../state/blend-hint';
import type { CameraLens } from '../state/camera-lens';
import { CameraState } from '../state/camera-state';
import { TargetPoseCache } from '../targets/target-pose-cache';
import { dampDetached } from './detached-damp';
import { ExtendedCamera } from './extended-camera';
import { makeBlend } from './make-blend';

/** Scenes of this version on (year, month, day) carry the stages of their cameras. */
export const SCENES_WITH_STAGES = 20170927;

/** Hints of a state by the numbers that scene files use for the way between two shots. */
const ways = [0, BlendHint.SphericalPosition, BlendHint.CylindricalPosition, BlendHint.PivotAim];

/** A camera on a node of the scene that can go live: its place in the queue, its targets, its managing camera. */
export abstract class VirtualCameraBase extends ExtendedCamera implements RigCamera {
  m_Priority = 10;
  m_StandbyUpdate: number = StandbyUpdate.RoundRobin;
  /** The last state may be damped from; otherwise the stages start afresh. */
  PreviousStateIsValid = false;
  /** How firmly the camera holds on to its targets, 0 to 1. */
  FollowTargetAttachment = 1;
  LookAtAttachment = 1;
  /** The version of the scene file that the camera came from. */
  protected m_StreamingVersion = SCENES_WITH_STAGES;
  /** Counts once somebody has asked for old scenes to be brought up to date. */
  private m_ValidatingStreamVersion = 0;
  private m_OnValidateCalled = false;
  /** The priority under which the camera stands in the queue. */
  private m_QueuePriority = Number.MAX_VALUE;
  /** The camera on the parent node; unknown until somebody asks. */
  private m_parentVcam: VirtualCameraBase | null | undefined;

  abstract readonly State: CameraState;
  abstract LookAt: Node3D | null;
  abstract Follow: Node3D | null;
  abstract InternalUpdateCameraState(worldUp: Xyz, deltaTime: number): void;

  get Name(): string {
    return this.owner.name;
  }
  get Description(): string {
    return '';
  }
  get VirtualCameraGameObject(): Node3D {
    return this.owner;
  }
  get IsValid(): boolean {
    return !this.destroyed;
  }
  get ParentCamera(): VirtualCameraBase | null {
    if (this.m_parentVcam === undefined) this.UpdateSlaveStatus();
    return this.m_parentVcam ?? null;
  }
  get Priority(): number {
    return this.m_Priority;
  }
  set Priority(value: number) {
    this.m_Priority = value;
  }

  get ValidatingStreamVersion(): number {
    return this.m_OnValidateCalled ? this.m_ValidatingStreamVersion : SCENES_WITH_STAGES;
  }
  set ValidatingStreamVersion(version: number) {
    this.m_ValidatingStreamVersion = version;
  }
  /** For an application that still has old scenes: to be called before their cameras are enabled. */
  ApplyStreamingVersion(): void {
    this.m_OnValidateCalled = true;
    this.ValidatingStreamVersion = this.m_StreamingVersion;
  }

  ApplyPositionBlendMethod(state: CameraState, method: number): void {
    state.BlendHint |= ways[method] ?? 0;
  }

  IsLiveChild(_camera: RigCamera): boolean {
    return false;
  }

  override onEnable(): void {
    const core = RigCore.Instance;
    this.UpdateSlaveStatus();
    this.UpdateVcamPoolStatus();
    if (!core.IsLive(this)) this.PreviousStateIsValid = false;
    core.CameraEnabled(this);
    for (const other of this.owner.components) {
      // One camera a node.
      if (other !== this && other instanceof VirtualCameraBase && other.enabled) this.enabled = false;
    }
  }

  override onUpdate(): void {
    if (this.m_Priority !== this.m_QueuePriority) this.UpdateVcamPoolStatus();
  }

  override onDisable(): void {
    this.UpdateVcamPoolStatus();
    RigCore.Instance.CameraSwitchedOff(this);
  }

  override onDestroy(): void {
    this.dropExtraStates(this);
    RigCore.Instance.CameraRemoved(this);
  }

  UpdateSlaveStatus(): void {
    this.m_parentVcam = this.owner.parent?.getComponent(VirtualCameraBase) ?? null;
  }

  /** For whoever gives the node of an active camera another parent: no hook tells of it. */
  ParentChanged(): void {
    const core = RigCore.Instance;
    core.CameraSwitchedOff(this);
    this.UpdateSlaveStatus();
    if (this.running) core.CameraEnabled(this);
    this.UpdateVcamPoolStatus();
  }

  /** Takes the top place among equal priorities; a camera that is off or managed by another does not compete. */
  UpdateVcamPoolStatus(): void {
    RigCore.Instance.UnqueueCamera(this);
    if (this.running && !this.ParentCamera) RigCore.Instance.QueueCamera(this);
    this.m_QueuePriority = this.m_Priority;
  }

  RequeueCamera(): void {
    this.UpdateVcamPoolStatus();
  }

  UpdateCameraState(worldUp: Xyz, deltaTime: number): void {
    RigCore.Instance.RefreshCamera(this, worldUp, deltaTime);
  }

  OnTransitionFromCamera(_from: RigCamera | null, _worldUp: Xyz, _deltaTime: number): void {
    if (!this.owner.activeInScene) this.PreviousStateIsValid = false;
  }

  MakeBlend(
    from: RigCamera | null,
    to: RigCamera | null,
    definition: BlendDefinition,
    running: CameraBlend | null,
  ): CameraBlend | null {
    return makeBlend(this.State, from, to, definition, running);
  }

  /** A number takes one damping time, a vector one or three. */
  DetachedFollowTargetDamp<T extends number | Xyz>(initial: T, dampTime: T | number, deltaTime: number): T {
    return dampDetached(initial, dampTime, deltaTime, this.FollowTargetAttachment);
  }
  DetachedLookAtTargetDamp<T extends number | Xyz>(initial: T, dampTime: T | number, deltaTime: number): T {
    return dampDetached(initial, dampTime, deltaTime, this.LookAtAttachment);
  }

  /** Without a target of its own the camera takes that of its managing camera. */
  ResolveLookAt(target: Node3D | null): Node3D | null {
    return alive(target) ?? this.ParentCamera?.LookAt ?? null;
  }
  ResolveFollow(target: Node3D | null): Node3D | null {
    return alive(target) ?? this.ParentCamera?.Follow ?? null;
  }

  /** A fresh state from the node's own place and turn. */
  PullStateFromVirtualCamera(worldUp: Xyz, lens: CameraLens, out: CameraState): void {
    CameraState.I.cloneTo(out);
    TargetPoseCache.GetTargetPosition(this.owner, out.RawPosition);
    TargetPoseCache.GetTargetRotation(this.owner, out.RawOrientation);
    out.ReferenceUp.setValue(worldUp.x, worldUp.y, worldUp.z);
    const brain = RigCore.Instance.FindPotentialTargetBrain(this);
    if (brain) lens.SnapshotCameraReadOnlyProperties(brain.OutputCamera);
    lens.cloneTo(out.Lens);
  }
}

/** Pools and level builds may destroy a target that a camera still holds. */
function alive(target: Node3D | null): Node3D | null {
  return target && !target.destroyed ? target : null;
}
