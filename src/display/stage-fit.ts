/** Width of the stage and of every layout, in stage units. */
export const STAGE_WIDTH = 640;
/** Stage height for which layouts are designed; the actual height depends on the window. */
export const DESIGN_HEIGHT = 1138;
/** Largest ratio of width to height. In wider windows, the game is a centred column. */
const WIDEST = 2 / 3;

/** Position and size of the game in the window (CSS pixels), and height of the stage in stage units. */
export interface StageFit {
  left: number;
  clientWidth: number;
  clientHeight: number;
  height: number;
  /** CSS pixels per stage unit, on both axes. */
  clientScale: number;
}

export function fitStage(windowWidth: number, windowHeight: number): StageFit {
  const clientWidth = Math.min(windowWidth, windowHeight * WIDEST);
  const clientScale = clientWidth / STAGE_WIDTH;
  return {
    left: (windowWidth - clientWidth) / 2,
    clientWidth,
    clientHeight: windowHeight,
    height: windowHeight / clientScale,
    clientScale,
  };
}
