import * as W from '../../framework';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import type { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';
import { RigCore } from '../core/rig-core';
import { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { CameraOverrides } from './camera-overrides';
import { type BlendChooser, CameraSwitch, goOn } from './camera-switch';

/** Which cameras a brain shows: the game's own, those that an application lays above them, or a single one. */
export abstract class LiveCameras extends W.SCRU {
  private static mSoloCamera: RigCamera | null = null;

  private game = new CameraSwitch();
  private readonly overrides = new CameraOverrides();
  /** How the game's blends go on. */
  protected blendStep = goOn;
  /** What is seen while there is no solo camera. */
  protected mLiveBlend = this.game.blend;

  /** Takes the place of everything else in all brains, until it is set to none or destroyed. */
  static get SoloCamera(): RigCamera | null {
    if (!LiveCameras.mSoloCamera?.IsValid) LiveCameras.mSoloCamera = null;
    return LiveCameras.mSoloCamera;
  }
  static set SoloCamera(camera: RigCamera | null) {
    if (camera && !RigCore.Instance.IsLive(camera)) {
      camera.OnTransitionFromCamera(null, W.Vec3.UP, RigCore.FrameDeltaSeconds);
    }
    LiveCameras.mSoloCamera = camera;
  }

  get LiveCamera(): RigCamera | null {
    return LiveCameras.SoloCamera ?? LiveCameras.DeepestIncoming(this.mLiveBlend);
  }

  get ActiveBlend(): CameraBlend | null {
    const { mLiveBlend: blend } = this;
    return blend.CamA && !blend.IsComplete && !LiveCameras.SoloCamera ? blend : null;
  }

  get IsBlending(): boolean {
    return this.ActiveBlend !== null;
  }

  /** The camera at which the blend ends, looking through blends inside it. */
  static DeepestIncoming(blend: CameraBlend): RigCamera | null {
    let camera = blend.CamB;
    while (camera?.IsValid && camera instanceof BlendSourceVirtualCamera) camera = camera.Blend!.CamB;
    return camera?.IsValid ? camera : null;
  }

  /** Shown alone or in a blend, itself or through the cameras that manage it. */
  IsLive(camera: RigCamera): boolean {
    const { SoloCamera } = LiveCameras;
    let child = camera;
    while (child !== SoloCamera && !this.mLiveBlend.Uses(child)) {
      const parent = child.ParentCamera;
      if (!parent?.IsLiveChild(child)) return false;
      child = parent;
    }
    return true;
  }

  /**
   * Shows two cameras, mixed by hand, above the game's own from the next update on; a missing one is the picture below.
   * A negative id begins a new override. Returns the id for later calls.
   */
  PushCameraOverride(
    id: number,
    camA: RigCamera | null,
    camB: RigCamera | null,
    weightB: number,
    deltaTime: number,
  ): number {
    for (const camera of [camA, camB]) if (camera instanceof VirtualCameraBase) camera.EnsureStarted();
    return this.overrides.push(id, camA, camB, weightB, deltaTime);
  }

  /** The place of an override, from 1 on: the game's own picture is 0. One that is missing is made on top. */
  FrameSlotOf(id: number): number {
    return this.overrides.slotOf(id);
  }

  DropCameraOverride(id: number): void {
    this.overrides.drop(id);
  }

  /** Lets the game's blend go on towards the top camera. */
  protected advance(top: RigCamera | null, deltaTime: number, chooser: BlendChooser): void {
    this.game.advance(top, deltaTime, chooser, this.blendStep);
  }

  protected resolveLiveBlend(): void {
    this.mLiveBlend = this.overrides.resolve(this.game.blend);
  }

  protected forgetCameras(): void {
    this.overrides.clear();
    this.game = new CameraSwitch();
    this.mLiveBlend = this.game.blend;
  }
}
