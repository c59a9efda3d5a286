import type { Clock } from './clock';
import { DisplayPace } from './display-pace';
import { removeFrom } from './lists';

/**
 * Runs a frame of the game in this order: timers and tweens, the scenes (timing, pools, collisions, scripts,
 * coroutines, animators, late scripts), calls put off by `clock.later`, drawing.
 */
export class Frame {
  /** Called in each frame of the game. The framework's start-up code replaces this function with its main loop. */
  step: () => void = () => this.render();
  /** Functions that run once per frame, in this order, such as the updates of the 3D scenes. */
  readonly updates: (() => void)[] = [];
  /** Draws everything on the screen, 2D and 3D. The display layer sets this function. */
  draw: () => void = () => {};
  /** False skips drawing, as in most tests. */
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

  /** Calls `step` in animation frames. Requests the next frame first, so that the game goes on after an error. */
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
