import { classes } from '../../engine';
import { Animator, type Component, type ComponentRecord } from '../../scene3d';
import { CoroutineScript } from '../coroutines/coroutine-script';
import { chooseTransition, type Transition } from './transition';

interface ParametersRecord extends ComponentRecord {
  /** Start values of the parameters, by name. */
  p?: Record<string, number>;
  /** Names of the parameters that are triggers: they return to 0 after one frame. */
  r?: string[];
  /** Transitions of each layer, by the state they start from. */
  t?: Record<string, Transition[]>[];
}

/** Name that `receiver` gets for a clip event without a name. */
const PLAIN_EVENT = 'event';
/** Event name that `receiver` gets when the game stores a value with `setAbBt`. */
const PART_EVENT = 'part';

/** State machine for a 3D model's animations: changes state when the parameters meet a transition's conditions. */
export class AnimatorParameters extends CoroutineScript {
  static readonly _n = 'AnimatorParameters';

  /** Current values of all parameters, by name. */
  readonly p = new Map<string, number>();
  /** Names of the parameters that are triggers: they return to 0 after one frame. */
  readonly r = new Set<string>();
  /** Transitions of each layer, by the state they start from. */
  t: Record<string, Transition[]>[] = [];
  ani: Animator | null = null;
  /** If true, disabling the component resets the parameters to their start values. */
  re = true;
  /** Called with the name of each event of an animation clip. */
  receiver: ((event: string) => void) | null = null;
  skbt: unknown;
  private _data: ParametersRecord = { type: '' };
  /** Chosen transition that waits for the current clip (or its current loop) to end. */
  private waiting: Transition | null = null;
  private turn = 0;
  private state = '';

  override _parse(record: ParametersRecord): void {
    this._data = record;
    this.r.clear();
    for (const name of record.r ?? []) this.r.add(name);
    this.p.clear();
    this.t = record.t ?? [];
    this.reset();
  }
  override _cloneTo(other: Component): void {
    (other as AnimatorParameters)._parse(this._data);
  }

  override onEnable(): void {
    if (this.ani) this.ani.restart();
    else this.ani = this.owner.getComponent(Animator);
    this.waiting = null;
  }
  override onDisable(): void {
    if (this.re) this.reset();
  }

  /** Sets a parameter; unknown names are ignored. */
  setP(name: string, value: number): void {
    if (this.p.has(name)) this.p.set(name, value);
  }
  getP(name: string): number | undefined {
    return this.p.get(name);
  }
  /** Sets a trigger, a parameter that returns to 0 after one frame. */
  setT(name: string): void {
    if (!this.r.has(name)) return;
    this.p.set(name, 1);
    // The coroutine of an earlier call would reset the trigger too soon.
    this.stopCo(name);
    this._Co.Start(this.endTrigger(name), name);
  }
  reset(): void {
    for (const [name, value] of Object.entries(this._data.p ?? {})) this.p.set(name, value);
  }
  /** Number of times the current clip has played; 1.5 is the middle of the second time. */
  nt(): number {
    return this.ani?.normalizedTime ?? 0;
  }

  EA(_clip: string, _frame: number, event: string): void {
    this.receiver?.(event || PLAIN_EVENT);
  }
  setAbBt(value: unknown): void {
    this.receiver?.(PART_EVENT);
    this.skbt = value;
  }

  /** Checks the transitions after the coroutines that reset triggers: so each trigger is seen in exactly one frame. */
  override onLateUpdate(): void {
    this.ani ??= this.owner.getComponent(Animator);
    const { ani } = this;
    if (!ani) return;
    if (ani.state !== this.state) {
      this.state = ani.state;
      this.waiting = null;
    }
    if (!this.waiting) this.choose(ani);
    const hasEnded = ani.repeats ? Math.floor(this.nt()) > this.turn : this.nt() >= 1;
    if (this.waiting && hasEnded) this.follow(ani, this.waiting);
  }

  private choose(ani: Animator): void {
    const transitions = this.t[0]?.[ani.state];
    const chosen = transitions && chooseTransition(transitions, this.p);
    if (!chosen) return;
    if (chosen.p[1] === 0 || this.nt() === 0) this.follow(ani, chosen);
    else {
      this.waiting = chosen;
      this.turn = Math.floor(this.nt());
    }
  }

  private follow(ani: Animator, { d, p: [, , , fade, from = 0] }: Transition): void {
    this.waiting = null;
    ani.enter(d, fade ?? 0, from);
  }

  private *endTrigger(name: string): Iterator<unknown> {
    yield 1;
    this.p.set(name, 0);
  }
}

classes.register(AnimatorParameters._n, AnimatorParameters);
