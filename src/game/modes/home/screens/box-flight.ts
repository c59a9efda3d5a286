import { stage } from '../../../../display';
import { eases, Tween } from '../../../../engine';
import type { UIObject } from '../../../../ui';

/** Stage units from the edge, and heights of its two ways. */
const EDGE = 57;
const HIGH = 300;
const LOW = 400;

/** Lets the box of the new-card offer fly to and fro above the board. */
export class BoxFlight {
  private leg = 0;
  private way: Tween | null = null;

  constructor(
    private readonly box: UIObject,
    /** Milliseconds of a leg. */
    private readonly time: number,
    board: UIObject,
  ) {
    // A finger that carries a soldier below the box must not lose him to it.
    board.on('down', this, () => {
      this.box.touchable = false;
    });
    // It would fly away from under a thumb before that lifts.
    box.on('down', this, () => this.way?.pause());
    stage.on('up', this, () => {
      this.box.touchable = true;
      this.way?.resume();
    });
  }

  start(): void {
    Tween.clearAll(this.box);
    this.leg = 0;
    this.box.visible = true;
    this.box.setXY(EDGE, HIGH);
    this.fly();
  }

  stop(): void {
    Tween.clearAll(this.box);
    this.box.visible = false;
  }

  dispose(): void {
    stage.offOwner(this);
  }

  private readonly fly = () => {
    const middle = { x: stage.width / 2, y: LOW };
    const ends = [
      { x: stage.width - EDGE, y: HIGH },
      { x: EDGE, y: HIGH },
    ];
    const to = this.leg % 2 === 0 ? middle : ends[(this.leg >> 1) % 2];
    this.leg += 1;
    this.way = Tween.to(this.box, to, this.time, eases.linear, this.fly);
  };
}
