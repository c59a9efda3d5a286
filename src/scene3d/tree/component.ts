import type { FileContext } from '../files/build-hierarchy';
import type { Node3D } from './node';
import type { Scene3D } from './scene';

export type ComponentClass<T extends Component = Component> = abstract new () => T;

/**
 * Behaviour of a node. Awake and enable run inside the call that makes the node active (or adds the component
 * to an active one), start before the first update. One that is being destroyed is gone from look-ups at once.
 */
export abstract class Component {
  /** Set before any hook runs, and left after the end: late callbacks may still ask for it. */
  owner!: Node3D;
  /** Stays when the behaviours of a node are stripped (bodies, colliders, animators, renderers). */
  keep = false;

  private switchedOn = true;
  private awake = false;
  private started = false;
  private gone = false;
  /** The scene whose passes run this component: set exactly while it is enabled in an active node. */
  protected runsIn: Scene3D | null = null;

  /**
   * Data of a content file, before awake. `file` gives the other nodes and the loaded resources of the file that the
   * record stands in.
   */
  _parse?(record: object, file?: FileContext): void;
  _cloneTo?(other: Component): void;
  /** Once, when the node first becomes active in a scene. */
  onAwake?(): void;
  onEnable?(): void;
  onStart?(): void;
  onUpdate?(): void;
  onLateUpdate?(): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** A contact began; the other side's collider or body. */
  onTriggerEnter?(other: Component): void;

  /** The component's own flag; activation of the node leaves it as it is. */
  get enabled(): boolean {
    return this.switchedOn;
  }
  set enabled(on: boolean) {
    if (this.switchedOn === on) return;
    this.switchedOn = on;
    if (on) this.wake();
    else this.rest();
  }

  get destroyed(): boolean {
    return this.gone;
  }

  /** Enabled, in an active node of a scene. */
  get running(): boolean {
    return this.runsIn !== null;
  }

  destroy(): void {
    if (this.gone) return;
    this.gone = true;
    this.owner.forget(this);
    this.rest();
    if (this.awake) this.onDestroy?.();
  }

  /** Called by the node when it becomes active, and by the switch above. */
  wake(): void {
    if (this.gone || !this.owner.activeInScene) return;
    if (!this.awake) {
      this.awake = true;
      this.onAwake?.();
    }
    // Awake may have switched the component or its node off, or on in a way that enabled it already.
    if (this.gone || this.runsIn || !this.switchedOn || !this.owner.activeInScene) return;
    this.runsIn = this.owner.scene;
    this.runsIn?.scripts.add(this);
    this.onEnable?.();
  }

  rest(): void {
    const scene = this.runsIn;
    if (!scene) return;
    this.runsIn = null;
    scene.release(this);
    this.onDisable?.();
  }

  /** Before the first pass that reaches the component; false when start took it out of the scene. */
  begin(): boolean {
    if (!this.started) {
      this.started = true;
      this.onStart?.();
    }
    return this.running;
  }
}
