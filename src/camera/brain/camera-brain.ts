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
/** When the virtual cameras are updated: on the fixed clock, late, late where the targets move late, or never. */
const UpdateMethod = { Fixed: 0, Late: 1, Smart: 2, Manual: 3 } as const;
/** Switches blending and the engine camera off; any other value leaves them on. */
const NO_BLENDS = 0;

/** What the scene files give of a brain. */
interface CameraBrainRecord {
  m_ShowCameraFrustum?: boolean;
  m_IgnoreTimeScale?: boolean;
  m_UpdateMethod?: number;
  m_BlendUpdateMethod?: number;
  m_DefaultBlend?: { m_Style?: number; m_Time?: number };
}

/** Blends for single pairs of cameras. */
interface CustomBlends {
  /** By the names of the cameras, empty for none; `usual` where the pair has none of its own. */
  BlendFor(from: string, to: string, usual: BlendDefinition): BlendDefinition;
}

/** What holds between two updates, by update method. */
const filterAfter: readonly number[] = [ClockKind.Fixed, ClockKind.Late, SMART | ClockKind.Late];

const up = new W.Vec3();
const shot = new CameraState();

/** Sits on the engine camera and shows the virtual camera with the highest priority, blending when that changes. */
export class CameraBrain extends LiveCameras {
  // For tools: the rig never reads these two.
  m_ShowCameraFrustum = true;
  m_IgnoreTimeScale = false;
  m_UpdateMethod: number = UpdateMethod.Smart;
  m_BlendUpdateMethod = 1;
  /** Holds for every change of camera at the moment when it happens. */
  readonly m_DefaultBlend = new BlendDefinition(1, 2);
  m_CustomBlends: CustomBlends | null = null;
  /** Its up direction replaces the world's. */
  m_WorldUpOverride: Node3D | null = null;
  readonly m_CameraCutEvent = new CameraBrainEvent();
  readonly m_CameraActivatedEvent = new VcamActivatedEvent();
  /** The state that was last written to the engine camera. */
  readonly CurrentCameraState = new CameraState();
  /** The frame of the last update. */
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

  /** After everything that moves in this frame. */
  override onLateUpdate(): void {
    if (this.m_UpdateMethod !== UpdateMethod.Manual) this.RunBrainUpdate(this.BrainDeltaSeconds(false));
  }

  /** For whoever switches cameras after the brain's turn: the change shows in this frame already. */
  UpdateAgain(): void {
    if (this.running && this.m_LastFrameUpdated === engineClock.frame) this.RunBrainUpdate(0);
  }

  /** A scene that comes back later starts with a cut, even to the camera that was live. */
  override onDisable(): void {
    RigCore.Instance.RemoveActiveBrain(this);
    this.forgetCameras();
    this.mPreviousLiveCamera = null;
  }

  /** The same for a step of the fixed clock. */
  BrainDeltaSeconds(_fixedStep: boolean): number {
    return RigCore.FrameDeltaSeconds;
  }

  get OutputCamera(): OutputCamera {
    return this.owner as Node3D as OutputCamera;
  }

  /** The camera's node lies on a layer that the picture shows. */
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

  /** Without a camera the change begins or ends at an empty picture. */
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

  /** Tells the listeners of this brain and those of the whole rig. */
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
    // Also reaches the camera that is being left: its node may be off by now.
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
    // A call makes new lists, and this is every frame's: only when somebody listens.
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
