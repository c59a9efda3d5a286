import type { FileContext } from '../files/build-hierarchy';
import type { Node3D } from './node';
import type { Scene3D } from './scene';

export type ComponentClass<T extends Component = Component> = abstract new () => T;

/**
 * Behaviour of a node. `onAwake` and `onEnable` run as soon as the component is in an active node, `onStart` before the
 * first update. A destroyed component is removed from its node before `onDisable` and `onDestroy` run.
 */
export abstract class Component {
  /** Node that the component belongs to. It stays set after `destroy`, as delayed callbacks may still read it. */
  owner!: Node3D;
  /** True for components that stay when the framework removes all others from a node, such as renderers. */
  keep = false;

  private switchedOn = true;
  private awake = false;
  private started = false;
  private gone = false;
  /** Scene that runs this component; null unless it is enabled in an active node. */
  protected runsIn: Scene3D | null = null;

  /** Reads the component's record in a content file, before `onAwake`. `file` finds that file's nodes and resources. */
  _parse?(record: object, file?: FileContext): void;
  _cloneTo?(other: Component): void;
  /** Called once, when the node first becomes active in a scene. */
  onAwake?(): void;
  onEnable?(): void;
  onStart?(): void;
  onUpdate?(): void;
  onLateUpdate?(): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** Called when a contact begins. `other` is the collider or body of the other node. */
  onTriggerEnter?(other: Component): void;

  /** The component's own switch. It doesn't change when the node is activated or deactivated. */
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

  /** True while the component is enabled in an active node of a scene. */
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

  /** Runs `onAwake` and `onEnable` if they are due. */
  wake(): void {
    if (this.gone || !this.owner.activeInScene) return;
    if (!this.awake) {
      this.awake = true;
      this.onAwake?.();
    }
    // `onAwake` may have disabled the component or its node, or may already have enabled the component.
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

  /** Called before each update. Runs `onStart` the first time. Returns false if the component is no longer running. */
  begin(): boolean {
    if (!this.started) {
      this.started = true;
      this.onStart?.();
    }
    return this.running;
  }
}
