import { clock as engineClock, removeFrom, type Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { ClockKind, SMART, StandbyUpdate } from './update-filter';
import { UpdateTracker } from './update-tracker';

interface CameraUpdateRecord {
  lastUpdateFrame: number;
  lastUpdateFixedFrame: number;
  lastUpdateMode: number;
  /** Seconds, as the caller gave them: without the frames that were made up for. */
  lastDeltaSeconds: number;
}

/** Brings virtual cameras up to date: live ones in every pass, the others one at a time. */
export abstract class CameraUpdates {
  /** A clock of `ClockKind`, plus `SMART`: which cameras the running pass is for. */
  CurrentUpdateFilter: number = ClockKind.Fixed;
  FixedPassCount = 0;
  /** Enabled cameras by the number of cameras that manage them. */
  protected readonly mAllCameras: VirtualCameraBase[][] = [];
  private readonly mUpdateStatus = new Map<VirtualCameraBase, CameraUpdateRecord>();
  /** The camera off air that had its turn in the last pass. */
  private mRoundRobinVcamLastFrame: VirtualCameraBase | null = null;

  abstract IsLive(camera: VirtualCameraBase): boolean;

  /** Forgets when the cameras were updated. */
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

  /** Managed cameras come before those that manage them. */
  UpdateAllActiveVirtualCameras(layerMask: number, worldUp: Xyz, deltaTime: number): void {
    const filter = this.CurrentUpdateFilter;
    const standbyAllowed = filter !== (SMART | ClockKind.Fixed);
    const last = this.mRoundRobinVcamLastFrame;
    // Set while the camera of the last pass is still ahead, and again once somebody had the turn.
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
   * At most once for a frame, clock and time step, but for a camera that was switched on since; frames that the camera
   * missed are made up for in one longer step.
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

  /** The node whose movement decides when the camera is updated. */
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
      // Two frames ahead, so that the first update neither counts as done nor as late.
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
