import { clock as engineClock } from '../../engine';
import * as W from '../../framework';
import type { Component, Node3D } from '../../scene3d';
import { BlendDefinition } from '../blend/blend-definition';
import type { RigCamera } from '../blend/rig-camera';
import { RigCore } from '../core/rig-core';
import { CameraBrainEvent, VcamActivatedEvent } from '../core/rig-events';
import { ClockKind, SMART } from '../core/update-filter';
import { UpdateTracker } from '../core/update-tracker';
import { CameraState } from '../state/camera-state';
import { LiveCameras } from './live-cameras';
import { type OutputCamera, showState } from './output-camera';

const ALL_LAYERS = -1;
/**
 * Which virtual cameras a `CameraBrain` updates in every frame:
 * - `Fixed`: only those it shows
 * - `Late`: those it shows, and one of the others in turn
 * - `Smart`: like `Late`, but without shown cameras whose target moves in fixed steps
 * - `Manual`: none
 */
const UpdateMethod = { Fixed: 0, Late: 1, Smart: 2, Manual: 3 } as const;
/** Value of `m_BlendUpdateMethod` with which the brain neither blends nor moves the engine camera. */
const NO_BLENDS = 0;

/** Fields of a `CameraBrain` that scene files may set. */
interface CameraBrainRecord {
  m_ShowCameraFrustum?: boolean;
  m_IgnoreTimeScale?: boolean;
  m_UpdateMethod?: number;
  m_BlendUpdateMethod?: number;
  m_DefaultBlend?: { m_Style?: number; m_Time?: number };
}

/** Lookup of blends for particular pairs of cameras. */
interface CustomBlends {
  /** Returns the blend for two cameras by name ('' for no camera), or `usual` if the pair has none of its own. */
  BlendFor(from: string, to: string, usual: BlendDefinition): BlendDefinition;
}

/** `RigCore.CurrentUpdateFilter` for cameras that are updated between the brain's own updates, by `UpdateMethod`. */
const filterAfter: readonly number[] = [ClockKind.Fixed, ClockKind.Late, SMART | ClockKind.Late];

const up = new W.Vec3();
const shot = new CameraState();

/** Component of the engine camera: shows the virtual camera of highest priority, and blends when another takes over. */
export class CameraBrain extends LiveCameras {
  // `m_ShowCameraFrustum` and `m_IgnoreTimeScale` are only stored for outside tools: the rig never reads them.
  m_ShowCameraFrustum = true;
  m_IgnoreTimeScale = false;
  m_UpdateMethod: number = UpdateMethod.Smart;
  m_BlendUpdateMethod = 1;
  /** Blend for pairs of cameras without an entry in `m_CustomBlends`. Changes apply from the next camera switch on. */
  readonly m_DefaultBlend = new BlendDefinition(1, 2);
  m_CustomBlends: CustomBlends | null = null;
  /** Node whose up direction replaces the world's. */
  m_WorldUpOverride: Node3D | null = null;
  readonly m_CameraCutEvent = new CameraBrainEvent();
  readonly m_CameraActivatedEvent = new VcamActivatedEvent();
  /** The state that was last written to the engine camera. */
  readonly CurrentCameraState = new CameraState();
  private m_LastFrameUpdated = 0;
  private mPreviousLiveCamera: RigCamera | null = null;

  override _parse(record: CameraBrainRecord): void {
    const { m_DefaultBlend: blend } = this;
    this.m_ShowCameraFrustum = record.m_ShowCameraFrustum ?? this.m_ShowCameraFrustum;
    this.m_IgnoreTimeScale = record.m_IgnoreTimeScale ?? this.m_IgnoreTimeScale;
    this.m_UpdateMethod = record.m_UpdateMethod ?? this.m_UpdateMethod;
    this.m_BlendUpdateMethod = record.m_BlendUpdateMethod ?? this.m_BlendUpdateMethod;
    blend.m_Style = record.m_DefaultBlend?.m_Style ?? blend.m_Style;
    blend.m_Time = record.m_DefaultBlend?.m_Time ?? blend.m_Time;
  }

  override _cloneTo(other: Component): void {
    const brain = other as CameraBrain;
    brain.m_ShowCameraFrustum = this.m_ShowCameraFrustum;
    brain.m_IgnoreTimeScale = this.m_IgnoreTimeScale;
    brain.m_UpdateMethod = this.m_UpdateMethod;
    brain.m_BlendUpdateMethod = this.m_BlendUpdateMethod;
    this.m_DefaultBlend.cloneTo(brain.m_DefaultBlend);
  }

  override onEnable(): void {
    RigCore.Instance.PushBrain(this);
  }

  override onStart(): void {
    this.blendStep = W.Mem._j.c ?? this.blendStep;
    this.m_LastFrameUpdated = -1;
    this.UpdateVirtualCameras(ClockKind.Late, -1);
  }

  /** Runs after everything else in this frame has moved. */
  override onLateUpdate(): void {
    if (this.m_UpdateMethod !== UpdateMethod.Manual) this.RunBrainUpdate(this.BrainDeltaSeconds(false));
  }

  /** Makes a change of camera visible in this frame: if the brain has already been updated, it is updated once more. */
  UpdateAgain(): void {
    if (this.running && this.m_LastFrameUpdated === engineClock.frame) this.RunBrainUpdate(0);
  }

  /** Forgets the live camera: if the scene is shown again, it starts with a cut. */
  override onDisable(): void {
    RigCore.Instance.RemoveActiveBrain(this);
    this.forgetCameras();
    this.mPreviousLiveCamera = null;
  }

  /** Time step in seconds, the same for fixed steps and late updates. */
  BrainDeltaSeconds(_fixedStep: boolean): number {
    return RigCore.FrameDeltaSeconds;
  }

  get OutputCamera(): OutputCamera {
    return this.owner as Node3D as OutputCamera;
  }

  /** True if the camera's node is on a layer that the engine camera draws. */
  Sees(camera: RigCamera): boolean {
    return (this.layers & (1 << (camera.VirtualCameraGameObject?.layer ?? 0))) !== 0;
  }

  TopCameraFromPriorityQueue(): RigCamera | null {
    const core = RigCore.Instance;
    for (let i = 0; i < core.VirtualCameraCount; i++) {
      if (this.Sees(core.CameraAt(i))) return core.CameraAt(i);
    }
    return null;
  }

  /** Chooses the blend for a change of camera. `from` is null if no camera was live, `to` if none is now. */
  ChooseBlend(from: RigCamera | null, to: RigCamera | null): BlendDefinition {
    const { BlendChooserHook } = RigCore;
    const usual = this.m_DefaultBlend;
    const chosen = this.m_CustomBlends?.BlendFor(from?.Name ?? '', to?.Name ?? '', usual) ?? usual;
    return BlendChooserHook ? BlendChooserHook(from, to, chosen, this) : chosen;
  }

  WorldUpNow(out: W.Vec3): void {
    if (this.m_WorldUpOverride) this.m_WorldUpOverride.transform.getUp(out);
    else W.Vec3.UP.cloneTo(out);
  }

  /** Fires the cut events of this brain and of the whole rig. */
  FireCut(): void {
    this.m_CameraCutEvent.Invoke(this);
    RigCore.CameraCutEvent.Invoke(this);
  }

  private get layers(): number {
    return this.OutputCamera.cullingMask ?? ALL_LAYERS;
  }

  private RunBrainUpdate(deltaTime: number): void {
    this.m_LastFrameUpdated = engineClock.frame;
    const shows = this.m_BlendUpdateMethod !== NO_BLENDS;
    if (shows) this.advance(this.TopCameraFromPriorityQueue(), deltaTime, this);
    this.resolveLiveBlend();
    if (this.m_UpdateMethod === UpdateMethod.Smart) {
      UpdateTracker.OnUpdate(ClockKind.Late);
      this.UpdateVirtualCameras(SMART | ClockKind.Late, deltaTime);
    } else if (this.m_UpdateMethod !== UpdateMethod.Fixed) {
      this.UpdateVirtualCameras(ClockKind.Late, deltaTime);
    } else if (shows) {
      RigCore.Instance.CurrentUpdateFilter = ClockKind.Fixed;
      this.WorldUpNow(up);
      (LiveCameras.SoloCamera ?? this.mLiveBlend).UpdateCameraState(up, deltaTime);
    }
    if (shows) this.ApplyLiveCamera(deltaTime);
  }

  private UpdateVirtualCameras(filter: number, deltaTime: number): void {
    const core = RigCore.Instance;
    this.WorldUpNow(up);
    core.CurrentUpdateFilter = filter;
    core.UpdateAllActiveVirtualCameras(this.layers, up, deltaTime);
    LiveCameras.SoloCamera?.UpdateCameraState(up, deltaTime);
    // Needed for the outgoing camera of a blend: the update above skips it if its node is disabled.
    this.mLiveBlend.UpdateCameraState(up, deltaTime);
    core.CurrentUpdateFilter = filterAfter[this.m_UpdateMethod] ?? ClockKind.Late;
  }

  private ApplyLiveCamera(deltaTime: number): void {
    const live = this.LiveCamera;
    const previous = this.mPreviousLiveCamera;
    this.mPreviousLiveCamera = live;
    if (!live) return;
    if (live !== previous) this.announce(live, previous, deltaTime);
    const { SoloCamera } = LiveCameras;
    if (SoloCamera) SoloCamera.State.cloneTo(shot);
    else this.mLiveBlend.State(shot);
    shot.cloneTo(this.CurrentCameraState);
    showState(shot, this.OutputCamera);
    const { CameraUpdatedEvent } = RigCore;
    // Skipped without listeners: `Invoke` allocates, and this runs in every frame.
    if (CameraUpdatedEvent._d._.size > 0) CameraUpdatedEvent.Invoke(this);
  }

  private announce(live: RigCamera, previous: RigCamera | null, deltaTime: number): void {
    this.WorldUpNow(up);
    live.OnTransitionFromCamera(previous, up, deltaTime);
    this.m_CameraActivatedEvent.Invoke(live, previous);
    if (!this.ActiveBlend || (previous && !this.ActiveBlend.Uses(previous))) this.FireCut();
    live.UpdateCameraState(up, deltaTime);
  }
}
