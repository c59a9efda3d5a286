import type { Xyz, Xyzw } from '../../engine';
import * as W from '../../framework';
import type { Component, Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import { LockOn } from '../stages/lock-on';
import { LookOn } from '../stages/look-on';
import { CameraLens, type LensRecord } from '../state/camera-lens';
import { CameraState } from '../state/camera-state';
import { PipelineCamera } from './pipeline-camera';
import { Stage } from './stage-component';
import { TargetPose } from './target-pose';
import { TransitionSettings } from './transition-settings';
import { SCENES_WITH_STAGES } from './virtual-camera-base';

/** Fields of a virtual camera that scene files may set. Its targets are set by code. */
interface VirtualCameraRecord {
  m_Priority?: number;
  m_StandbyUpdate?: number;
  m_Lens?: LensRecord;
  m_Transitions?: { m_BlendHint?: number; m_InheritPosition?: boolean };
  m_LegacyBlendHint?: number;
  m_StreamingVersion?: number;
}

const position = new W.Vec3();

/** The kind of virtual camera that scene files contain. Its node is moved to the computed position and rotation. */
export class VirtualCamera extends PipelineCamera {
  readonly m_Lens = new CameraLens();
  readonly m_Transitions = new TransitionSettings();
  /** Path of blends as set by old scene files. `ApplyStreamingVersion` moves the value to `m_Transitions`. */
  m_LegacyBlendHint = 0;
  /** True to keep updates from moving the camera's node. */
  mDragLock = false;
  readonly State = new CameraState();
  private m_LookAt: Node3D | null = null;
  private m_Follow: Node3D | null = null;
  private readonly lookAtPose = new TargetPose();

  get LookAt(): Node3D | null {
    return this.ResolveLookAt(this.m_LookAt);
  }
  set LookAt(target: Node3D | null) {
    this.m_LookAt = target;
  }
  get Follow(): Node3D | null {
    return this.ResolveFollow(this.m_Follow);
  }
  set Follow(target: Node3D | null) {
    this.m_Follow = target;
  }

  override _parse(record: VirtualCameraRecord): void {
    this.m_Priority = record.m_Priority ?? this.m_Priority;
    this.m_StandbyUpdate = record.m_StandbyUpdate ?? this.m_StandbyUpdate;
    if (record.m_Lens) this.m_Lens.read(record.m_Lens);
    this.m_Transitions.m_BlendHint = record.m_Transitions?.m_BlendHint ?? 0;
    this.m_Transitions.m_InheritPosition = record.m_Transitions?.m_InheritPosition ?? false;
    this.m_LegacyBlendHint = record.m_LegacyBlendHint ?? 0;
    this.m_StreamingVersion = record.m_StreamingVersion ?? SCENES_WITH_STAGES;
  }

  override _cloneTo(other: Component): void {
    const camera = other as VirtualCamera;
    camera.m_Priority = this.m_Priority;
    camera.m_StandbyUpdate = this.m_StandbyUpdate;
    this.m_Lens.cloneTo(camera.m_Lens);
    this.m_Transitions.cloneTo(camera.m_Transitions);
    camera.m_LegacyBlendHint = this.m_LegacyBlendHint;
    camera.m_StreamingVersion = this.m_StreamingVersion;
  }

  override onEnable(): void {
    super.onEnable();
    this.PullStateFromVirtualCamera(W.Vec3.UP, this.m_Lens, this.State);
    this.InvalidateComponentPipeline();
    if (this.ValidatingStreamVersion < SCENES_WITH_STAGES) this.addMissingStages();
  }

  override ApplyStreamingVersion(): void {
    super.ApplyStreamingVersion();
    this.m_Lens.Validate();
    if (this.m_LegacyBlendHint === 0) return;
    this.m_Transitions.m_BlendHint = this.m_LegacyBlendHint;
    this.m_LegacyBlendHint = 0;
  }

  InternalUpdateCameraState(worldUp: Xyz, deltaTime: number): void {
    // Damping can't recover from a NaN position: waits until the target's position is valid again.
    const target = this.Follow?.transform.position;
    if (target && Number.isNaN(target.x + target.y + target.z)) return;
    this.CalculateNewState(worldUp, deltaTime, this.State);
    this.ApplyPositionBlendMethod(this.State, this.m_Transitions.m_BlendHint);
    if (!this.mDragLock) {
      const { transform } = this.owner;
      if (this.Follow) transform.position = this.State.RawPosition;
      if (this.LookAt) transform.rotation = this.State.RawOrientation;
    }
    this.PreviousStateIsValid = true;
  }

  CalculateNewState(worldUp: Xyz, deltaTime: number, out: CameraState): void {
    this.FollowTargetAttachment = 1;
    this.LookAtAttachment = 1;
    this.PullStateFromVirtualCamera(worldUp, this.m_Lens, out);
    const { LookAt } = this;
    if (LookAt) this.lookAtPose.position(LookAt, out.ReferenceLookAt);
    else this.lookAtPose.forget();
    this.runStages(out, deltaTime);
  }

  override OnTransitionFromCamera(from: RigCamera | null, worldUp: Xyz, deltaTime: number): void {
    super.OnTransitionFromCamera(from, worldUp, deltaTime);
    let afresh = this.NotifyExtensionsOfTransition(from, worldUp, deltaTime);
    if (from && this.m_Transitions.m_InheritPosition) {
      from.State.FinalPosition(position);
      this.owner.transform.position = position;
      this.PreviousStateIsValid = false;
      afresh = true;
    }
    for (const component of this.GetComponentPipeline()) {
      if (component.OnTransitionFromCamera(from, worldUp, deltaTime, this.m_Transitions)) afresh = true;
    }
    if (!afresh) {
      this.UpdateCameraState(worldUp, deltaTime);
      return;
    }
    // Computed twice: the body stage runs before the aim stage, and gets the new rotation only in the second run.
    this.InternalUpdateCameraState(worldUp, deltaTime);
    this.InternalUpdateCameraState(worldUp, deltaTime);
  }

  override OnTargetObjectWarped(target: Node3D, positionDelta: Xyz): void {
    if (target === this.Follow) {
      const { transform } = this.owner;
      W.Vec3.add(transform.position, positionDelta, position);
      transform.position = position;
      W.Vec3.add(this.State.RawPosition, positionDelta, this.State.RawPosition);
    }
    for (const component of this.GetComponentPipeline())
      component.OnTargetObjectWarped(target, positionDelta);
    super.OnTargetObjectWarped(target, positionDelta);
  }

  SetRawPosition(place: Xyz): void {
    this.State.RawPosition.setValue(place.x, place.y, place.z);
  }

  /** Moves the camera to this pose at once; damping continues from there. */
  override ForceCameraPosition(place: Xyz, rotation: Xyzw): void {
    const { State } = this;
    State.RawPosition.setValue(place.x, place.y, place.z);
    State.RawOrientation.setValue(rotation.x, rotation.y, rotation.z, rotation.w);
    this.owner.transform.position = State.RawPosition;
    this.owner.transform.rotation = State.RawOrientation;
    this.PreviousStateIsValid = true;
    for (const component of this.GetComponentPipeline()) component.ForceCameraPosition(place, rotation);
    super.ForceCameraPosition(place, rotation);
  }

  override GetMaxDampTime(): number {
    return Math.max(
      super.GetMaxDampTime(),
      ...this.GetComponentPipeline().map((component) => component.GetMaxDampTime()),
    );
  }

  /** Adds the stages that old scene files lack: one to follow the follow target, one to face the look-at target. */
  private addMissingStages(): void {
    if (this.Follow && !this.GetPipelineComponent(Stage.Body)) this.AddStageComponent(LockOn);
    if (this.LookAt && !this.GetPipelineComponent(Stage.Aim)) this.AddStageComponent(LookOn);
  }
}
