import { DisplayNode } from './display-node';
import { DESIGN_HEIGHT, fitStage, STAGE_WIDTH, type StageFit } from './stage-fit';

/**
 * The root of the 2D display list, drawn above the 3D picture; last receiver of every pointer event.
 * Fires "resize" when its height changes.
 */
export class Stage extends DisplayNode {
  /** What lies behind the 3D picture. */
  readonly behind = new DisplayNode();
  /** As the game's configuration names them; there is one way to fit the window. */
  scaleMode = 'fixedwidth';
  screenMode = 'vertical';
  /** Colour behind everything, "#rrggbb". */
  color = '#000000';
  /** Last known place of the pointer, in stage units. */
  mouseX = 0;
  mouseY = 0;
  /** Where the game stands in the window. */
  fit: StageFit = fitStage(STAGE_WIDTH, DESIGN_HEIGHT);

  constructor() {
    super();
    this.name = 'stage';
    this.behind.name = 'behind';
    this.setSize(STAGE_WIDTH, this.fit.height);
    this.behind.setSize(STAGE_WIDTH, this.fit.height);
  }

  resize(windowWidth: number, windowHeight: number): void {
    this.fit = fitStage(windowWidth, windowHeight);
    if (this.fit.height === this.height) return;
    this.setSize(STAGE_WIDTH, this.fit.height);
    this.behind.setSize(STAGE_WIDTH, this.fit.height);
    this.fire('resize');
  }
}

export const stage = new Stage();
