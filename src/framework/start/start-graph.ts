import { type Next, type Runnable, type StepFunction, StepRunner } from '../frame/step-runner';

/** Steps of the start-up. Each one calls its callback once, when it is done. */
export interface StartSteps {
  /** Makes the first group of the preload list available, and loads the pack for the first level. */
  startGroup: StepFunction;
  /** Fetches the loading picture, if the page shows none. */
  picture: StepFunction;
  /** Starts the clock, the 2D display and the main loop. */
  engine: StepFunction;
  /** Shows the loading picture on the stage, if the page shows none. */
  background: StepFunction;
  /** Starts 3D rendering. */
  space: StepFunction;
  physics: StepFunction;
  spacePatches: StepFunction;
  shaderText: StepFunction;
  nameMap: StepFunction;
  /** Runs when all steps for 3D rendering are done, and calls the `ready` callback of the boot configuration. */
  drawingReady: StepFunction;
  registry: StepFunction;
  pools: StepFunction;
  /** Opens the first view, and continues when it is ready. */
  firstView: StepFunction;
  /** Runs when all steps above are done, and lets the first screen start the game. */
  startView: StepFunction;
  preload: StepFunction;
}

/** Priorities of the heavy steps, which wait until a frame has time for them. The higher number runs first. */
const SPACE_PRIORITY = 10;
const PATCH_PRIORITY = 9;

const series = (...list: Runnable[]) => StepRunner.se(list);
const together = (...list: Runnable[]) => StepRunner.pa(list);
const step = (work: StepFunction) => StepRunner.c(work);
const heavy = (work: StepFunction, priority: number) =>
  StepRunner.fse([StepRunner.c(work, [], null, priority)]);

/** Runs each step as soon as the steps that it depends on are done. */
export function runStart(steps: StartSteps, done: Next): void {
  const framework = together(
    series(
      heavy(steps.space, SPACE_PRIORITY),
      step(steps.physics),
      together(heavy(steps.spacePatches, PATCH_PRIORITY), step(steps.shaderText), step(steps.nameMap)),
      step(steps.drawingReady),
    ),
    step(steps.registry),
    step(steps.pools),
    step(steps.firstView),
  );
  series(
    together(
      step(steps.startGroup),
      series(together(step(steps.picture), step(steps.engine)), step(steps.background), framework),
    ),
    together(step(steps.preload), step(steps.startView)),
  ).exe(done);
}
