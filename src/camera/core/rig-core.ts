import { removeFrom, type Xyz } from '../../engine';
import * as W from '../../framework';
import type { BlendDefinition } from '../blend/blend-definition';
import type { RigCamera } from '../blend/rig-camera';
import type { CameraBrain } from '../brain/camera-brain';
import type { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { CameraUpdates } from './camera-updates';
import { CameraBrainEvent } from './rig-events';
import { RigTime } from './rig-time';
import { ClockKind, SMART } from './update-filter';

type BlendChooserHook = (
  from: RigCamera | null,
  to: RigCamera | null,
  usual: BlendDefinition,
  brain: CameraBrain,
) => BlendDefinition;

/** Central registry of the enabled `CameraBrain` components, and of the enabled virtual cameras by priority. */
export class RigCore extends CameraUpdates {
  private static sInstance: RigCore | null = null;
  private static lastCountedTime = Number.NaN;

  /** Fixed frame time in seconds, used instead of the measured one; ignored while negative. */
  static ForcedDeltaTime = -1;
  /** Fires after a `CameraBrain` has moved its engine camera. */
  static readonly CameraUpdatedEvent = new CameraBrainEvent();
  static readonly CameraCutEvent = new CameraBrainEvent();
  /** Callback that may replace the blend chosen by a `CameraBrain`. */
  static BlendChooserHook: BlendChooserHook | null = null;
  /** Registers the camera components by their names in scene files. Called once, before the first scene loads. */
  static __i: () => void;

  /** Enabled brains, the most recently enabled first. */
  private readonly mActiveBrains: CameraBrain[] = [];
  /** Cameras that can go live, by descending priority. Among equals, the most recently queued one comes first. */
  private readonly mActiveCameras: VirtualCameraBase[] = [];

  static get Instance(): RigCore {
    RigCore.sInstance ??= new RigCore();
    return RigCore.sInstance;
  }

  static get CurrentTime(): number {
    return RigTime.now;
  }
  static get CurrentTimeOverride(): number {
    return RigTime.override;
  }
  static set CurrentTimeOverride(seconds: number) {
    RigTime.override = seconds;
  }

  /** Average frame time in seconds. The crowd moves by the same average, so the camera stays in step with it. */
  static get FrameDeltaSeconds(): number {
    return RigCore.ForcedDeltaTime >= 0 ? RigCore.ForcedDeltaTime : W.FPS.avg_d * 0.001;
  }

  get BrainCount(): number {
    return this.mActiveBrains.length;
  }

  BrainAt(index: number): CameraBrain {
    return this.mActiveBrains[index];
  }

  PushBrain(brain: CameraBrain): void {
    this.RemoveActiveBrain(brain);
    this.mActiveBrains.unshift(brain);
  }

  RemoveActiveBrain(brain: CameraBrain): void {
    removeFrom(this.mActiveBrains, brain);
  }

  get VirtualCameraCount(): number {
    return this.mActiveCameras.length;
  }

  CameraAt(index: number): VirtualCameraBase {
    return this.mActiveCameras[index];
  }

  /** Inserts the camera before all others of the same priority. */
  QueueCamera(camera: VirtualCameraBase): void {
    this.UnqueueCamera(camera);
    let place = 0;
    while (place < this.VirtualCameraCount && this.CameraAt(place).Priority > camera.Priority) place++;
    this.mActiveCameras.splice(place, 0, camera);
  }

  UnqueueCamera(camera: VirtualCameraBase): void {
    removeFrom(this.mActiveCameras, camera);
  }

  override CameraRemoved(camera: VirtualCameraBase): void {
    this.UnqueueCamera(camera);
    super.CameraRemoved(camera);
  }

  override UpdateAllActiveVirtualCameras(layerMask: number, worldUp: Xyz, deltaTime: number): void {
    if (RigCore.CurrentTime !== RigCore.lastCountedTime) {
      RigCore.lastCountedTime = RigCore.CurrentTime;
      if ((this.CurrentUpdateFilter & ~SMART) === ClockKind.Fixed) this.FixedPassCount++;
    }
    super.UpdateAllActiveVirtualCameras(layerMask, worldUp, deltaTime);
  }

  /** True while any brain shows the camera, alone or in a blend. */
  IsLive(camera: RigCamera): boolean {
    for (const brain of this.mActiveBrains) if (brain.IsLive(camera)) return true;
    return false;
  }

  /** Fires the activation event of every brain that shows the incoming camera. */
  FireCameraActivated(incoming: RigCamera, outgoing: RigCamera | null): void {
    for (const brain of this.mActiveBrains) {
      if (brain.IsLive(incoming)) brain.m_CameraActivatedEvent.Invoke(incoming, outgoing);
    }
  }

  FireCameraCut(camera: RigCamera): void {
    for (const brain of this.mActiveBrains) if (brain.IsLive(camera)) brain.FireCut();
  }

  /** The brain that shows the camera, else the first one that draws the camera's layer. */
  FindPotentialTargetBrain(camera: VirtualCameraBase): CameraBrain | null {
    for (const brain of this.mActiveBrains) if (brain.IsLive(camera)) return brain;
    for (const brain of this.mActiveBrains) if (brain.Sees(camera)) return brain;
    return null;
  }
}
