import { clock as engineClock, removeFrom, type Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { ClockKind, SMART, StandbyUpdate } from './update-filter';
import { UpdateTracker } from './update-tracker';

interface CameraUpdateRecord {
  lastUpdateFrame: number;
  lastUpdateFixedFrame: number;
  lastUpdateMode: number;
  /** Time step passed to the last update, in seconds, without the time added for missed frames. */
  lastDeltaSeconds: number;
}

/** Updates virtual cameras: in each frame all live ones, and one of the others in turn. */
export abstract class CameraUpdates {
  /** Kind of the current update: a `ClockKind`. The flag `SMART` skips cameras whose target moves in the other kind. */
  CurrentUpdateFilter: number = ClockKind.Fixed;
  FixedPassCount = 0;
  /** Enabled cameras by hierarchy level: index 0 has those without a parent camera, index 1 their child cameras. */
  protected readonly mAllCameras: VirtualCameraBase[][] = [];
  private readonly mUpdateStatus = new Map<VirtualCameraBase, CameraUpdateRecord>();
  /** The camera that had its turn in the last update. Cameras that aren't live take turns, one per update. */
  private mRoundRobinVcamLastFrame: VirtualCameraBase | null = null;

  abstract IsLive(camera: VirtualCameraBase): boolean;

  /** Clears the records of when each camera was last updated. */
  InitializeModule(): void {
    this.mUpdateStatus.clear();
  }

  CameraEnabled(camera: VirtualCameraBase): void {
    let level = 0;
    for (let above = camera.ParentCamera; above; above = above.ParentCamera) level++;
    while (this.mAllCameras.length <= level) this.mAllCameras.push([]);
    this.mAllCameras[level].push(camera);
  }

  CameraSwitchedOff(camera: VirtualCameraBase): void {
    for (const level of this.mAllCameras) removeFrom(level, camera);
    if (this.mRoundRobinVcamLastFrame === camera) this.mRoundRobinVcamLastFrame = null;
  }

  CameraRemoved(camera: VirtualCameraBase): void {
    this.mUpdateStatus.delete(camera);
  }

  /** Updates child cameras before their parent cameras. */
  UpdateAllActiveVirtualCameras(layerMask: number, worldUp: Xyz, deltaTime: number): void {
    const filter = this.CurrentUpdateFilter;
    const standbyAllowed = filter !== (SMART | ClockKind.Fixed);
    const last = this.mRoundRobinVcamLastFrame;
    // Cameras that aren't live take turns: only the next one after `last` is updated. `turn` is null while the loop,
    // past `last`, looks for that camera.
    let turn = last;
    for (let level = this.mAllCameras.length - 1; level >= 0; level--) {
      const cameras = this.mAllCameras[level];
      for (let i = cameras.length - 1; i >= 0; i--) {
        const camera = cameras[i];
        if (standbyAllowed && camera === last) turn = null;
        if (camera.m_StandbyUpdate === StandbyUpdate.Always || this.IsLive(camera)) {
          if (layerMask & (1 << camera.owner.layer)) this.RefreshCamera(camera, worldUp, deltaTime);
        } else if (standbyAllowed && !turn && this.takesTurns(camera)) {
          this.CurrentUpdateFilter = filter & ~SMART;
          this.RefreshCamera(camera, worldUp, deltaTime);
          this.CurrentUpdateFilter = filter;
          turn = camera;
        }
      }
    }
    if (standbyAllowed) this.mRoundRobinVcamLastFrame = turn === last ? null : turn;
  }

  /**
   * Updates the camera, but not twice in a frame with the same kind of update (fixed or late) and the same time step,
   * unless its state has been reset. After missed frames, one longer step makes up for them.
   */
  RefreshCamera(camera: VirtualCameraBase | null, worldUp: Xyz, deltaTime: number): void {
    if (!camera) return;
    const clock = this.CurrentUpdateFilter & ~SMART;
    if (this.CurrentUpdateFilter & SMART) {
      if (UpdateTracker.PreferredClockOf(this.TrackedTargetOf(camera)) !== clock) return;
    }
    const { frame } = engineClock;
    const status = this.statusOf(camera);
    const missed = frame - (clock === ClockKind.Late ? status.lastUpdateFrame : status.lastUpdateFixedFrame);
    const isSameStep = status.lastUpdateMode === clock && status.lastDeltaSeconds === deltaTime;
    if (deltaTime >= 0 && missed === 0 && isSameStep && camera.PreviousStateIsValid) return;
    camera.InternalUpdateCameraState(worldUp, deltaTime >= 0 && missed > 0 ? deltaTime * missed : deltaTime);
    status.lastUpdateFrame = frame;
    status.lastUpdateFixedFrame = frame;
    status.lastUpdateMode = clock;
    status.lastDeltaSeconds = deltaTime;
  }

  /** The node whose movement decides whether the camera is updated in fixed steps or in the late update. */
  TrackedTargetOf(camera: VirtualCameraBase | null): Node3D | null {
    return camera && (camera.LookAt ?? camera.Follow ?? camera.owner);
  }

  LastClockOf(camera: VirtualCameraBase): number {
    return this.mUpdateStatus.get(camera)?.lastUpdateMode ?? ClockKind.Late;
  }

  private takesTurns(camera: VirtualCameraBase): boolean {
    return camera !== this.mRoundRobinVcamLastFrame && camera.m_StandbyUpdate !== StandbyUpdate.Never;
  }

  private statusOf(camera: VirtualCameraBase): CameraUpdateRecord {
    let status = this.mUpdateStatus.get(camera);
    if (!status) {
      // Future frame numbers: the first late update is neither skipped as done nor lengthened for missed frames.
      status = {
        lastUpdateFrame: engineClock.frame + 2,
        lastUpdateFixedFrame: this.FixedPassCount + 2,
        lastUpdateMode: ClockKind.Late,
        lastDeltaSeconds: -2,
      };
      this.mUpdateStatus.set(camera, status);
    }
    return status;
  }
}
