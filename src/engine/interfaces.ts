/**
 * The contract between the scripts: what the engine layer offers and what everything above is written against.
 * Times in code are milliseconds, angles degrees, colours 0 to 1. Space is right-handed with y up.
 */
import type { Matrix4, Quat, Vec3, Vec4 } from './math';

// ---------------------------------------------------------------- time

/** Engine time and timers. A callback may add, clear and restart timers, its own too. */
export interface Clock {
  /** Milliseconds that never go back, stamped at the start of the frame. */
  readonly now: number;
  /** Milliseconds since the last frame, without the time while the page was hidden; at most 100. */
  readonly delta: number;
  /** Whole number, one more every frame, at least 1 in the first. */
  readonly frame: number;
  /** 0 stops collisions and scene time. */
  scale: number;
  /** The same time as `now` at the moment of the call; tests replace it. */
  wallClock(): number;
  /** Epoch milliseconds by the device's own clock, for dates: the player may set it. Tests replace it. */
  date(): number;
  everyFrame(owner: object, fn: () => void): void;
  /** At most one call a frame, however short the interval. */
  every(ms: number, owner: object, fn: () => void): void;
  /** Replaces an earlier registration of the same owner and function, unless `keepEarlier` is set. */
  once(ms: number, owner: object, fn: () => void, keepEarlier?: boolean): void;
  nextFrame(owner: object, fn: () => void): void;
  /** At the end of this frame's update, before drawing; entries added there still run in the same pass. */
  later(owner: object, fn: () => void): void;
  clear(owner: object, fn: () => void): void;
  clearAll(owner: object): void;
}

/** Ease curve in the classic form: elapsed time, start value, change, duration. */
export type Ease = (time: number, start: number, change: number, duration: number) => number;

// ---------------------------------------------------------------- resources

export type LoadType =
  | 'text'
  | 'json'
  | 'arraybuffer'
  | 'image'
  | 'atlas'
  | 'sound'
  | 'hierarchy'
  | 'scene'
  | 'material'
  | 'texture'
  | 'prefab'
  | 'pack'
  | 'package';

export interface Loader {
  /** Makes engine resources (node trees, scenes, materials, textures); a failed one arrives as null. */
  create(
    url: string | string[],
    done: (made: unknown) => void,
    progress?: (part: number) => void,
    type?: LoadType,
  ): void;
  /** Loads content; `done` gets null on failure and may run inside the call when the content is cached. */
  load(
    url: string | string[],
    done: (content: unknown | null) => void,
    progress?: (part: number) => void,
    type?: LoadType,
  ): void;
  get(url: string): unknown | undefined;
  /** Kept by reference, never copied: a later load of the url yields this very value. */
  put(url: string, value: unknown): void;
  forget(url: string): void;
  lock(url: string, on: boolean): void;
  dropUnused(): void;
  /** Number of loads under way at once. */
  parallel: number;
  /** Milliseconds a frame that finished loads may take; no time-out. */
  frameBudget: number;
}

/** Key-value storage of the player's device; values are JSON. Unreadable text counts as absent. */
export interface Storage {
  read(key: string): unknown | null;
  /** False when the device refuses to write. */
  write(key: string, value: unknown): boolean;
  remove(key: string): void;
}

export interface Sounds {
  /** A missing url is harmless; `times` 0 repeats for ever. */
  play(url: string | null, times?: number): void;
  music(url: string | null): void;
  stop(url: string | null): void;
  stopMusic(): void;
  /** Heard when neither the overall mute nor the own one is set. */
  muted: boolean;
  soundMuted: boolean;
  musicMuted: boolean;
  soundVolume: number;
  musicVolume: number;
}

/** Classes by the text names that content files carry. */
export interface ClassRegistry {
  register(name: string, type: abstract new (...args: never[]) => object): void;
  find(name: string): (abstract new (...args: never[]) => object) | undefined;
}

// ---------------------------------------------------------------- 3D nodes

/**
 * Place, turn and size of a node. A getter gives the live value object; after changing it, assign it back:
 * the setter takes its own object too and marks the transform changed. Tweens write these members by name.
 */
export interface Transform {
  position: Vec3;
  localPosition: Vec3;
  rotation: Quat;
  localRotation: Quat;
  /** Degrees, turned in the order y, x, z; the written angles are remembered, not derived again. */
  rotationEuler: Vec3;
  localRotationEuler: Vec3;
  scale: Vec3;
  localScale: Vec3;
  localPositionX: number;
  localPositionY: number;
  localPositionZ: number;
  localRotationEulerX: number;
  localRotationEulerY: number;
  localRotationEulerZ: number;
  localScaleX: number;
  localScaleY: number;
  localScaleZ: number;
  readonly localMatrix: Matrix4;
  readonly worldMatrix: Matrix4;
  /** Axes into a vector of the caller. Forward is the view axis, -z of the node. */
  getForward(out: Vec3): Vec3;
  getUp(out: Vec3): Vec3;
  getRight(out: Vec3): Vec3;
  /** Turns the node so that its -z looks at the target. */
  lookAt(target: Vec3, up: Vec3): void;
  /** Turns about the node's own axis by radians. */
  rotateLocal(axis: Vec3, radians: number): void;
  /** One more each time the world matrix may have changed. */
  readonly version: number;
}

export type ComponentClass<T extends Component = Component> = abstract new () => T;

export interface Node3D {
  /** Positive and unique for the node's life. */
  readonly id: number;
  name: string;
  /** Index in the layer table; decides collisions only. */
  layer: number;
  tag: string;
  /** The node's own flag; a write runs the enable and disable hooks below it inside the assignment. */
  active: boolean;
  /** Own flag on, all ancestors on, and in a scene. */
  readonly activeInScene: boolean;
  readonly destroyed: boolean;
  readonly transform: Transform;
  readonly parent: Node3D | null;
  readonly children: readonly Node3D[];
  readonly scene: Node3D | null;
  /** Appends last and keeps the child's local transform. */
  addChild(child: Node3D): Node3D;
  addChildAt(child: Node3D, index: number): Node3D;
  getChildAt(index: number): Node3D;
  /** Direct child by exact name. */
  getChildByName(name: string): Node3D | null;
  removeSelf(): void;
  /** The whole tree with its components, without a parent. */
  clone(): Node3D;
  destroy(): void;
  readonly components: readonly Component[];
  /** In an active node awake and enable run before the call returns. */
  addComponent<T extends Component>(type: new () => T): T;
  /** First component of the class or of a class that extends it. */
  getComponent<T extends Component>(type: ComponentClass<T>): T | null;
}

/** Behaviour of a node. Destroying one takes effect at once for look-ups. */
export interface Component {
  readonly owner: Node3D;
  /** The component's own flag; activation of the node leaves it as it is. */
  enabled: boolean;
  /** Stays when the behaviours of a node are stripped (bodies, colliders, animators, renderers). */
  readonly keep?: boolean;
  readonly destroyed: boolean;
  destroy(): void;
  /** Data of a content file, before awake. */
  _parse?(record: object): void;
  _cloneTo?(other: Component): void;
  /** Once, when the node first becomes active in a scene. */
  onAwake?(): void;
  onEnable?(): void;
  /** Before the first update. */
  onStart?(): void;
  onUpdate?(): void;
  onLateUpdate?(): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** A contact began; the other side's collider or body. */
  onTriggerEnter?(other: Component): void;
}

export interface Camera extends Node3D {
  near: number;
  far: number;
  /** Vertical, degrees. */
  fieldOfView: number;
  orthographic: boolean;
  /** Full height of the orthographic view. */
  orthographicVerticalSize: number;
  readonly aspect: number;
  clearColor: Vec4;
}

/** Plays a soldier's clips; an unknown state does nothing. */
export interface Animator extends Component {
  speed: number;
  play(state: string): void;
  /** A clip that repeats begins at this share of its length. */
  crossFade(state: string, seconds: number, from?: number): void;
}

// ---------------------------------------------------------------- the phone app around the game

export interface ShellBridge {
  exec(
    success: ((reply: unknown) => void) | undefined,
    failure: ((error: unknown) => void) | undefined,
    service: string,
    action: string,
    args: unknown[],
  ): void;
}

declare global {
  interface Window {
    JSBridge?: ShellBridge;
  }
}
