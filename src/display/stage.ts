import { DisplayNode } from './display-node';
import { DESIGN_HEIGHT, fitStage, STAGE_WIDTH, type StageFit } from './stage-fit';

/**
 * Root of the 2D nodes in front of the 3D scene. Receives every pointer event last. Fires "resize" when its height
 * changes.
 */
export class Stage extends DisplayNode {
  /** Root of the 2D nodes behind the 3D scene. */
  readonly behind = new DisplayNode();
  /** Copied from the game's configuration; without effect on how the stage fits the window. */
  scaleMode = 'fixedwidth';
  screenMode = 'vertical';
  /** Background colour, "#rrggbb". */
  color = '#000000';
  /** Last known position of the pointer, in stage units. */
  mouseX = 0;
  mouseY = 0;
  /** Position and size of the game in the window. */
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
