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

/** Scene files from this version on (a date) contain the components that position and rotate their cameras. */
export const SCENES_WITH_STAGES = 20170927;

/** `BlendHint` flag for each value of `m_Transitions.m_BlendHint` in scene files, which sets the path of a blend. */
const ways = [0, BlendHint.SphericalPosition, BlendHint.CylindricalPosition, BlendHint.PivotAim];

/** Base class of virtual cameras (components of scene nodes): handles priority, targets and the parent camera. */
export abstract class VirtualCameraBase extends ExtendedCamera implements RigCamera {
  m_Priority = 10;
  m_StandbyUpdate: number = StandbyUpdate.RoundRobin;
  /** True if damping may continue from the last state. */
  PreviousStateIsValid = false;
  /** How closely the camera follows `Follow` and turns to `LookAt`: 1 with normal damping, 0 not at all. */
  FollowTargetAttachment = 1;
  LookAtAttachment = 1;
  /** Version of the scene file that the camera came from. */
  protected m_StreamingVersion = SCENES_WITH_STAGES;
  /** Scene version that decides whether missing stages are added; ignored until `ApplyStreamingVersion` is called. */
  private m_ValidatingStreamVersion = 0;
  private m_OnValidateCalled = false;
  /** The priority with which the camera was last queued. */
  private m_QueuePriority = Number.MAX_VALUE;
  /** The camera on the parent node, null if none; undefined until first asked for. */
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
  /** Passes the scene version on to `onEnable`, which adds the stages missing in old files. Call before enabling. */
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
      // Only one camera per node may be enabled.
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

  /** Must be called after an active camera's node got a new parent: no event reports that. */
  ParentChanged(): void {
    const core = RigCore.Instance;
    core.CameraSwitchedOff(this);
    this.UpdateSlaveStatus();
    if (this.running) core.CameraEnabled(this);
    this.UpdateVcamPoolStatus();
  }

  /** Queues the camera before others of equal priority, or removes it if it is disabled or a child camera. */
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

  /** Damps an offset. For a vector, `dampTime` may be one time or one for each axis. */
  DetachedFollowTargetDamp<T extends number | Xyz>(initial: T, dampTime: T | number, deltaTime: number): T {
    return dampDetached(initial, dampTime, deltaTime, this.FollowTargetAttachment);
  }
  DetachedLookAtTargetDamp<T extends number | Xyz>(initial: T, dampTime: T | number, deltaTime: number): T {
    return dampDetached(initial, dampTime, deltaTime, this.LookAtAttachment);
  }

  /** Returns the camera's own target, or the parent camera's if it has none. */
  ResolveLookAt(target: Node3D | null): Node3D | null {
    return alive(target) ?? this.ParentCamera?.LookAt ?? null;
  }
  ResolveFollow(target: Node3D | null): Node3D | null {
    return alive(target) ?? this.ParentCamera?.Follow ?? null;
  }

  /** Resets `out` to the position and rotation of the camera's node, with the given lens. */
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

/** Null for a destroyed target: object pools and level builds may destroy targets that cameras still refer to. */
function alive(target: Node3D | null): Node3D | null {
  return target && !target.destroyed ? target : null;
}
