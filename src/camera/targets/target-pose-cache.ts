import type * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { CACHE_STEP, PoseSample, TargetPoseTrack } from './pose-recording';

/** What the cache does with the poses that cameras ask for. */
const CacheMode = { Disabled: 0, Record: 1, Playback: 2 } as const;

const evaluated = new PoseSample();

/** The times of a recording, from the first to the last. */
class CacheTimeSpan {
  Start = Number.MAX_VALUE;
  End = -Number.MAX_VALUE;

  /** A new one on every read. */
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
 * The one place where the rig reads how a target stands in the world. An application may record the poses and play them
 * back: it switches the cache on, chooses the mode and sets the time of every frame.
 */
export class TargetPoseCache {
  static readonly CacheStepSize = CACHE_STEP;
  /** Seconds that the time may run back before a recording begins anew. */
  static readonly kWraparoundSlush = 0.1;
  static CacheEnabled = false;
  /** Seconds; where the recording or the playback stands. */
  static CacheTime = 0;
  /** The picture is cut in this frame: targets may jump. */
  static IsCameraCut = false;
  private static m_CacheMode: number = CacheMode.Disabled;
  private static readonly m_Cache = new Map<Node3D, TargetPoseTrack>();
  private static m_CacheTimeRange = CacheTimeSpan.Empty;

  static get CacheMode(): number {
    return TargetPoseCache.m_CacheMode;
  }
  /** Playback makes its curves from what was recorded; any other mode begins with an empty cache. */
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

  /** Targets that were destroyed since have no use for theirs. */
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

  /** Records or plays back when that is on; true when `evaluated` now holds the pose that counts. */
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
    // The time and the cut belong to this frame, not to the old recording.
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
