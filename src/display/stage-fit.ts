/** Design width of every layout, in stage units. */
export const STAGE_WIDTH = 640;
/** Height for which layouts are drawn; the real one follows the window. */
export const DESIGN_HEIGHT = 1138;
/** Wider windows show the game as a centred column of this width to height. */
const WIDEST = 2 / 3;

/** Where the game stands in the window (CSS pixels) and how many stage units it is high. */
export interface StageFit {
  left: number;
  clientWidth: number;
  clientHeight: number;
  height: number;
  /** CSS pixels for one stage unit, the same on both axes. */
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
