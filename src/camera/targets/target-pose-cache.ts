import type * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { CACHE_STEP, PoseSample, TargetPoseTrack } from './pose-recording';

/** What the cache does when a camera reads a target's pose. */
const CacheMode = { Disabled: 0, Record: 1, Playback: 2 } as const;

const evaluated = new PoseSample();

/** Time range of a recording. */
class CacheTimeSpan {
  Start = Number.MAX_VALUE;
  End = -Number.MAX_VALUE;

  /** Creates a new range on every read. */
  static get Empty(): CacheTimeSpan {
    return new CacheTimeSpan();
  }
  get IsEmpty(): boolean {
    return this.End < this.Start;
  }
  Contains(time: number): boolean {
    return this.Start <= time && time <= this.End;
  }
  Include(time: number): void {
    this.Start = Math.min(this.Start, time);
    this.End = Math.max(this.End, time);
  }
}

/**
 * Reads the world pose of targets for all cameras. To record poses and play them back, outside callers set
 * `CacheEnabled`, `CacheMode` and, in every frame, `CacheTime`.
 */
export class TargetPoseCache {
  static readonly CacheStepSize = CACHE_STEP;
  /** Seconds by which `CacheTime` may fall below the start of a recording before a new recording begins. */
  static readonly kWraparoundSlush = 0.1;
  static CacheEnabled = false;
  /** Current time of the recording or playback, in seconds. */
  static CacheTime = 0;
  /** True if the camera cuts to another view in this frame: the targets' movement isn't interpolated across it. */
  static IsCameraCut = false;
  private static m_CacheMode: number = CacheMode.Disabled;
  private static readonly m_Cache = new Map<Node3D, TargetPoseTrack>();
  private static m_CacheTimeRange = CacheTimeSpan.Empty;

  static get CacheMode(): number {
    return TargetPoseCache.m_CacheMode;
  }
  /** Changing to `Playback` builds the playback curves from the recorded poses; any other change clears the cache. */
  static set CacheMode(mode: number) {
    if (mode === TargetPoseCache.m_CacheMode) return;
    TargetPoseCache.m_CacheMode = mode;
    if (mode === CacheMode.Playback) TargetPoseCache.BuildPlaybackCurves();
    else TargetPoseCache.ClearCache();
  }

  static get CacheTimeRange(): Readonly<CacheTimeSpan> {
    return TargetPoseCache.m_CacheTimeRange;
  }
  static get IsEmpty(): boolean {
    return TargetPoseCache.m_CacheTimeRange.IsEmpty;
  }
  static get CurrentTimeCached(): boolean {
    return TargetPoseCache.m_CacheTimeRange.Contains(TargetPoseCache.CacheTime);
  }
  static get IsRecording(): boolean {
    return TargetPoseCache.CacheEnabled && TargetPoseCache.m_CacheMode === CacheMode.Record;
  }
  static get IsPlayingBack(): boolean {
    const { CacheEnabled, m_CacheMode, CurrentTimeCached } = TargetPoseCache;
    return CacheEnabled && m_CacheMode === CacheMode.Playback && CurrentTimeCached;
  }

  static ClearCache(): void {
    TargetPoseCache.forgetRecording();
    TargetPoseCache.CacheTime = 0;
    TargetPoseCache.IsCameraCut = false;
  }

  /** Builds the playback curves, and drops the recordings of destroyed targets. */
  static BuildPlaybackCurves(): void {
    for (const [node, track] of TargetPoseCache.m_Cache) {
      if (node.destroyed) TargetPoseCache.m_Cache.delete(node);
      else track.CreateCurves();
    }
  }

  static GetTargetPosition(node: Node3D, out: W.Vec3): void {
    if (TargetPoseCache.readsRecording(node)) evaluated.Pos.cloneTo(out);
    else node.transform.position.cloneTo(out);
  }

  static GetTargetRotation(node: Node3D, out: W.Quat): void {
    if (TargetPoseCache.readsRecording(node)) evaluated.Rot.cloneTo(out);
    else node.transform.rotation.cloneTo(out);
  }

  /** Records the pose if recording is on. During playback, sets `evaluated` to the recorded pose and returns true. */
  private static readsRecording(node: Node3D): boolean {
    if (!TargetPoseCache.CacheEnabled) return false;
    if (TargetPoseCache.IsRecording) TargetPoseCache.record(node);
    if (!TargetPoseCache.IsPlayingBack) return false;
    const curve = TargetPoseCache.m_Cache.get(node)?.Curve;
    if (!curve) return false;
    curve.Evaluate(TargetPoseCache.CacheTime, evaluated);
    return true;
  }

  private static record(node: Node3D): void {
    const { CacheTime, IsCameraCut, CacheTimeRange, m_Cache, kWraparoundSlush } = TargetPoseCache;
    // Not `ClearCache`, which would also reset the time and the cut flag of the current frame.
    const startsAnew = !CacheTimeRange.IsEmpty && CacheTime < CacheTimeRange.Start - kWraparoundSlush;
    if (startsAnew) TargetPoseCache.forgetRecording();
    let track = m_Cache.get(node);
    if (!track) {
      track = new TargetPoseTrack();
      m_Cache.set(node, track);
    }
    track.AddRawItem(CacheTime, IsCameraCut, node);
    TargetPoseCache.m_CacheTimeRange.Include(CacheTime);
  }

  private static forgetRecording(): void {
    TargetPoseCache.m_Cache.clear();
    TargetPoseCache.m_CacheTimeRange = CacheTimeSpan.Empty;
  }
}
