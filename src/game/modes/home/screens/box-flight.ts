import { pointers, stage } from '../../../../display';
import { eases, Tween } from '../../../../engine';
import type { UIObject } from '../../../../ui';
import { Synthetic } from '../board/synthetic';

/**
 * The box flies from side to side, lower in the middle. Distance from the screen's edges, y there, and y in the middle,
 * in stage units.
 */
const EDGE = 57;
const HIGH = 300;
const LOW = 400;

/** Moves the box that offers a super soldier to and fro above the board. */
export class BoxFlight {
  private leg = 0;
  private way: Tween | null = null;

  constructor(
    private readonly box: UIObject,
    /** Milliseconds that the box takes from an edge of the screen to the middle. */
    private readonly time: number,
  ) {
    box.on('down', this, this.wait);
    stage.on('down', this, this.heedFingers);
    stage.on('up', this, this.heedFingers);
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

  /** Stops the box while it is pressed, so that it stays under the finger. */
  private wait(): void {
    this.way?.pause();
  }

  private heedFingers(): void {
    // The box ignores touches while a soldier is held: it would interrupt the drag when the finger crosses it.
    this.box.touchable = !Synthetic.isHolding;
    if (!pointers.isPressing(this.box.node)) this.way?.resume();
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
