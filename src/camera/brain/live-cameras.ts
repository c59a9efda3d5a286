import * as W from '../../framework';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import type { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';
import { RigCore } from '../core/rig-core';
import { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { CameraOverrides } from './camera-overrides';
import { type BlendChooser, CameraSwitch, goOn } from './camera-switch';

/** Decides which cameras a brain shows: the game's own, outside callers' overrides on top, or a solo camera alone. */
export abstract class LiveCameras extends W.SCRU {
  private static mSoloCamera: RigCamera | null = null;

  private game = new CameraSwitch();
  private readonly overrides = new CameraOverrides();
  /** Function that advances the game's blends. */
  protected blendStep = goOn;
  /** Blend that is shown while there is no solo camera. */
  protected mLiveBlend = this.game.blend;

  /** Camera that all brains show instead of anything else, until it is destroyed or set to null. */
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

  /** The camera that will be shown alone once this blend, and any blend that it leads to, is complete. */
  static DeepestIncoming(blend: CameraBlend): RigCamera | null {
    let camera = blend.CamB;
    while (camera?.IsValid && camera instanceof BlendSourceVirtualCamera) camera = camera.Blend!.CamB;
    return camera?.IsValid ? camera : null;
  }

  /** True while the camera is shown, alone or in a blend, directly or through a parent camera. */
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
   * Blends `camA` and `camB` on top of the game's own cameras, from the next update on. A null camera stands for what
   * would be shown without this override. A negative id adds an override. Returns the id.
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

  /** Position of an override in the stack, counted from 1 at the bottom. An unknown id adds an override on top. */
  FrameSlotOf(id: number): number {
    return this.overrides.slotOf(id);
  }

  DropCameraOverride(id: number): void {
    this.overrides.drop(id);
  }

  /** Advances the game's own blend. Starts a new one if `top`, the camera with the highest priority, has changed. */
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
