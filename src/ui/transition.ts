import { eases } from '../engine';
import { KitTween } from './kit-tween';
import type { StepValue, TransitionFile, TransitionStep } from './package-file';
import type { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';

/** The steps that animate one property of one part, one after the other. */
interface Channel {
  object: UIObject;
  value: StepValue;
  steps: TransitionStep[];
  /** Offset that is currently added to the part's x or y, if `value` is one of these. */
  offset: number;
}

/** An animation of a component's parts, described in its layout. */
export class Transition {
  readonly name: string;
  /** True if the transition starts with the component. It then runs endlessly, unless the layout sets `times`. */
  readonly autoPlay: boolean;
  private readonly channels: Channel[] = [];
  private readonly times: number;
  private readonly seconds: number;
  private tween: KitTween | null = null;

  constructor(
    private readonly owner: UIComponent,
    { name, auto = false, times = auto ? 0 : 1, steps }: TransitionFile,
  ) {
    this.name = name;
    this.autoPlay = auto;
    this.times = times;
    this.seconds = Math.max(0, ...steps.map(({ start = 0, duration }) => start + duration));
    for (const step of [...steps].sort((a, b) => (a.start ?? 0) - (b.start ?? 0))) {
      const object = step.part ? owner.getChild(step.part) : owner;
      if (!object)
        throw new Error(`Transition ${name} moves ${step.part}, which is no part of ${owner.name}`);
      const known = this.channels.find((other) => other.object === object && other.value === step.value);
      if (known) known.steps.push(step);
      else this.channels.push({ object, value: step.value, steps: [step], offset: 0 });
    }
  }

  get playing(): boolean {
    return this.tween !== null;
  }

  /** Plays from the beginning. `times` is the number of runs, 0 is endless. */
  play(done?: () => void, times = this.times): void {
    this.stop();
    // Applies the first values now: until the tween starts in the next frame, parts would show their final look.
    this.show(0);
    this.tween = new KitTween(this.owner, {
      from: 0,
      to: this.seconds,
      seconds: this.seconds,
      ease: eases.linear,
      times,
      step: (time) => this.show(time),
      done: () => {
        this.tween = null;
        done?.();
      },
    });
  }

  /** Stops the animation and leaves the parts as they are. `done` isn't called. */
  stop(): void {
    this.tween?.stop();
    this.tween = null;
  }

  private show(time: number): void {
    for (const channel of this.channels) {
      const { object, value, steps } = channel;
      let current = steps[0];
      for (const step of steps) if ((step.start ?? 0) <= time) current = step;
      const { from, to, start = 0, duration, ease = 'quadOut' } = current;
      const passed = Math.min(Math.max(time - start, 0), duration);
      const now = duration > 0 ? eases[ease](passed, from, to - from, duration) : to;
      if (value === 'x' || value === 'y') {
        object[value] += now - channel.offset;
        channel.offset = now;
      } else object[value] = now;
    }
  }
}
