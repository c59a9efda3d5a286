import { type Next, type Runnable, type StepFunction, StepRunner } from '../frame/step-runner';

/** The work of the start-up. Each step calls its continuation once, whenever it is done. */
export interface StartSteps {
  /** The first group of the preload list, where an app has to fetch it. */
  startGroup: StepFunction;
  /** The loading picture, when the page could not show it. */
  picture: StepFunction;
  /** Clock, 2D display and main loop. */
  engine: StepFunction;
  /** Takes the loading picture over from the page. */
  background: StepFunction;
  /** Drawing in 3D. */
  space: StepFunction;
  physics: StepFunction;
  spacePatches: StepFunction;
  shaderText: StepFunction;
  nameMap: StepFunction;
  /** Everything about drawing is settled. */
  drawingReady: StepFunction;
  registry: StepFunction;
  pools: StepFunction;
  /** Continues once the first view stands. */
  firstView: StepFunction;
  /** Everything above is there: the first view goes on with the game. */
  startView: StepFunction;
  preload: StepFunction;
}

/** Heavy steps wait until a frame has time for them, the higher number first. */
const SPACE_PRIORITY = 10;
const PATCH_PRIORITY = 9;

const series = (...list: Runnable[]) => StepRunner.se(list);
const together = (...list: Runnable[]) => StepRunner.pa(list);
const step = (work: StepFunction) => StepRunner.c(work);
const heavy = (work: StepFunction, priority: number) =>
  StepRunner.fse([StepRunner.c(work, [], null, priority)]);

/** Runs every step as soon as those are done that it needs. */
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
