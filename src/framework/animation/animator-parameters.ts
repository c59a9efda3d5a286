import { classes } from '../../engine';
import { Animator, type Component, type ComponentRecord } from '../../scene3d';
import { CoroutineScript } from '../coroutines/coroutine-script';
import { chooseTransition, type Transition } from './transition';

interface ParametersRecord extends ComponentRecord {
  /** Parameters with their values at the start, and which of them are triggers. */
  p?: Record<string, number>;
  r?: string[];
  /** For each layer the transitions of its states, by name. */
  t?: Record<string, Transition[]>[];
}

/** Sent to the receiver for an event without a name, and when the skeleton changes its part. */
const PLAIN_EVENT = 'event';
const PART_EVENT = 'part';

/** Changes a figure's clips by named numbers and triggers, as the rules of its file say. */
export class AnimatorParameters extends CoroutineScript {
  static readonly _n = 'AnimatorParameters';

  /** Present values, and the names of the triggers. */
  readonly p = new Map<string, number>();
  readonly r = new Set<string>();
  /** For each layer the transitions by the state that they leave. */
  t: Record<string, Transition[]>[] = [];
  ani: Animator | null = null;
  /** Back to the start values when it is disabled. */
  re = true;
  /** Hears the events of clips. */
  receiver: ((event: string) => void) | null = null;
  skbt: unknown;
  private _data: ParametersRecord = { type: '' };
  /** Waits for the end of the clip that played in this turn. */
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

  /** Names that are no parameters are passed over. */
  setP(name: string, value: number): void {
    if (this.p.has(name)) this.p.set(name, value);
  }
  getP(name: string): number | undefined {
    return this.p.get(name);
  }
  /** Holds for one frame. */
  setT(name: string): void {
    if (!this.r.has(name)) return;
    this.p.set(name, 1);
    // One that is under way would end this trigger too soon.
    this.stopCo(name);
    this._Co.Start(this.endTrigger(name), name);
  }
  reset(): void {
    for (const [name, value] of Object.entries(this._data.p ?? {})) this.p.set(name, value);
  }
  /** How often the present clip has played. */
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

  /** After the coroutines: only here a trigger is seen in exactly one frame, whenever it was set. */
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
