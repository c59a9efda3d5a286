import type { FileContext } from '../../files/build-hierarchy';
import type { ComponentRecord } from '../../files/hierarchy-file';
import type { PoseClip } from '../../files/pose-file';
import { Component } from '../../tree/component';
import type { Animated } from '../../tree/scene';
import type { PoseSet } from '../pose-set';

export interface AnimatorState {
  name: string;
  clip: string;
  speed?: number;
}

/** Record of an "Animator" component in a hierarchy file. */
interface AnimatorRecord extends ComponentRecord {
  /** Path of the pose file, relative to the hierarchy file. */
  poses: string;
  states: AnimatorState[];
}

/** A clip that is being played, with its current time in seconds. */
class Playing {
  state = '';
  clip: PoseClip | null = null;
  speed = 1;
  time = 0;
  /** Seconds played in total; keeps growing when the clip loops or has ended. */
  played = 0;

  get ended(): boolean {
    return !this.clip || (!this.clip.loop && this.time >= this.clip.length);
  }

  /** `from` is the start time as a fraction of the clip's length. */
  start(state: AnimatorState, clip: PoseClip, from: number): void {
    this.state = state.name;
    this.clip = clip;
    this.speed = state.speed ?? 1;
    this.time = from * clip.length;
    this.played = this.time;
  }

  advance(seconds: number): void {
    const { clip } = this;
    if (!clip) return;
    this.time += seconds * this.speed;
    this.played += seconds * this.speed;
    if (clip.loop) this.time %= clip.length;
    else if (this.time > clip.length) this.time = clip.length;
  }

  /** Writes the two rows of the pose texture around the current time, and the fraction to interpolate between them. */
  write(out: Float32Array, at: number): void {
    const { clip } = this;
    const frame = clip && clip.length > 0 ? (this.time / clip.length) * (clip.frames - 1) : 0;
    const first = Math.floor(frame);
    const row = clip?.row ?? 0;
    out[at] = row + first;
    out[at + 1] = clip && first + 1 < clip.frames ? row + first + 1 : row + first;
    out[at + 2] = frame - first;
  }
}

/** Plays the animation clips of a figure. It only tracks the time: vertex shaders read the poses from a texture. */
export class Animator extends Component implements Animated {
  override readonly keep = true;
  speed = 1;
  poses: PoseSet | null = null;
  states: AnimatorState[] = [];

  private now = new Playing();
  private before = new Playing();
  /** Weight of the previous clip during a cross-fade, from 1 down to 0. */
  private oldShare = 0;
  private fade = 0;

  override onEnable(): void {
    if (!this.now.clip && this.states.length > 0) this.play(this.states[0].name);
    this.owner.scene?.animators.add(this);
  }
  override _cloneTo(other: Animator): void {
    other.speed = this.speed;
    other.poses = this.poses;
    other.states = this.states;
  }

  override _parse(record: AnimatorRecord, file?: FileContext): void {
    this.poses = (file?.resource(record.poses) ?? null) as PoseSet | null;
    this.states = record.states;
  }

  /** Name of the current state, "" before the first one. `repeats` is true if the clip of the current state loops. */
  get state(): string {
    return this.now.state;
  }
  get repeats(): boolean {
    return this.now.clip?.loop ?? false;
  }

  /** How many times the current state's clip has played; 1.5 is halfway through the second time. */
  get normalizedTime(): number {
    const { clip, played } = this.now;
    return clip && clip.length > 0 ? played / clip.length : 0;
  }

  play(state: string): void {
    this.crossFade(state, 0);
  }

  /** Blends into a state within `seconds`, unless it still plays. Only looping clips start at the fraction `from`. */
  crossFade(name: string, seconds: number, from = 0): void {
    if (this.now.state === name && !this.now.ended) return;
    this.enter(name, seconds, this.clipOf(this.stateOf(name))?.loop ? from : 0);
  }

  /** Starts a state even if it is already playing, at the fraction `from` of its clip's length. */
  enter(name: string, seconds: number, from: number): void {
    const state = this.stateOf(name);
    const clip = this.clipOf(state);
    if (!state || !clip) return;
    const { now, before } = this;
    this.oldShare = seconds > 0 && now.clip ? 1 : 0;
    this.fade = seconds;
    this.before = now;
    this.now = before;
    before.start(state, clip, from);
  }

  /** Starts the first state, as if nothing had played before. */
  restart(): void {
    this.now.clip = null;
    this.now.state = '';
    if (this.states.length > 0) this.play(this.states[0].name);
  }

  private stateOf(name: string): AnimatorState | undefined {
    return this.states.find((entry) => entry.name === name);
  }

  private clipOf(state: AnimatorState | undefined): PoseClip | null {
    return (state && this.poses?.clip(state.clip)) ?? null;
  }

  advance(seconds: number): void {
    const step = seconds * this.speed;
    this.now.advance(step);
    if (this.oldShare === 0) return;
    this.before.advance(step);
    this.oldShare = Math.max(0, this.oldShare - seconds / this.fade);
  }

  writePose(out: Float32Array, at: number): void {
    this.now.write(out, at);
    out[at + 3] = this.oldShare;
    this.before.write(out, at + 4);
  }
}
