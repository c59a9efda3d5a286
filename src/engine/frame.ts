import type { Clock } from './clock';
import { DisplayPace } from './display-pace';
import { removeFrom } from './lists';

/**
 * One frame of the game, in the order on which all rules lean: timers and tweens, the scenes (timing, pools,
 * collisions, scripts, coroutines, animators, late scripts), put-off calls, drawing.
 */
export class Frame {
  /** Called once per animation frame, on fast displays in every other one; the start-up replaces it by the main loop. */
  step: () => void = () => this.render();
  /** Updates of the 3D scenes on stage, in their order. */
  readonly updates: (() => void)[] = [];
  /** Draws the whole picture; the display puts itself in here. */
  draw: () => void = () => {};
  /** Tests switch it off and draw only the frames that they look at. */
  drawing = true;

  private readonly running: (() => void)[] = [];

  constructor(private readonly clock: Clock) {}

  render(): void {
    this.clock.begin();
    this.clock.runTimers();
    this.runUpdates();
    this.clock.runLater();
    if (this.drawing) this.draw();
  }

  addUpdate(update: () => void): void {
    if (!this.updates.includes(update)) this.updates.push(update);
  }

  removeUpdate(update: () => void): void {
    removeFrom(this.updates, update);
  }

  /** Runs with the page's animation frames. The next one is asked for first: an error costs one frame only. */
  start(request: (next: (time?: number) => void) => unknown = (next) => requestAnimationFrame(next)): void {
    const pace = new DisplayPace();
    const loop = (time = 0) => {
      request(loop);
      if (pace.takes(time)) this.step();
    };
    request(loop);
  }

  private runUpdates(): void {
    const running = this.running;
    running.length = 0;
    for (const update of this.updates) running.push(update);
    for (const update of running) if (this.updates.includes(update)) update();
  }
}
