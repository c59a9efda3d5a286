/** How far content can be pulled past an end, as a fraction of the visible area. */
export const PULL_RATIO = 0.5;
/** Seconds in which the content moves back after it was pulled past an end. */
export const BOUNCE_TIME = 0.3;
/** Fraction of its speed that released content keeps after one sixtieth of a second. */
const DECELERATION = 0.967;
/** Fraction of its speed that content keeps after one sixtieth of a second while a finger rests on it. */
const HELD_DECELERATION = 0.833;
/** Distance past an end at which moving content turns back. */
const OVERSHOOT = 20;

/**
 * Moves scrolled content along one axis. `view` and `content` are the lengths of the visible area and of the whole
 * content. `position` is where the content begins: 0 when scrolled to its start, -`overlap` when scrolled to its end.
 */
export class ScrollAxis {
  view = 0;
  content = 0;
  position = 0;
  /** Speed of the content, in units per second. */
  velocity = 0;

  /** Room that is kept open for a locked header (`head`) and a locked footer (`tail`). */
  head = 0;
  tail = 0;
  /** How far the content can be pulled past its start (`mostHead`) and end (`mostTail`). Null: `PULL_RATIO` applies. */
  mostHead: number | null = null;
  mostTail: number | null = null;
  /** Distance after which endless content repeats; 0 for content with ends. */
  round = 0;
  deceleration = DECELERATION;

  private start = 0;
  private change = 0;
  private time = 0;
  private duration = 0;

  measure(view: number, content: number, round: number): void {
    this.view = view;
    this.content = content;
    this.round = round;
  }

  get overlap(): number {
    return Math.max(0, this.content - this.view);
  }

  /** Position of content that is scrolled to its start. */
  get first(): number {
    return this.round > 0 ? Number.POSITIVE_INFINITY : this.head;
  }

  /** Position of content that is scrolled to its end, including a locked footer. */
  get last(): number {
    if (this.round > 0) return Number.NEGATIVE_INFINITY;
    return -Math.max(0, this.content + this.tail - this.view);
  }

  get moving(): boolean {
    return this.change !== 0;
  }

  /** Position at which the content will come to rest. */
  get target(): number {
    return this.moving ? this.start + this.change : this.position;
  }

  /** Drags the content to the position `wanted`; past an end only half as far or, without `bounce`, not at all. */
  drag(wanted: number, bounce: boolean): void {
    const usual = this.view * PULL_RATIO;
    const up = Math.max(0, (this.mostHead ?? usual) - this.head);
    const down = Math.max(0, (this.mostTail ?? usual) - this.tail);
    const inside = Math.min(this.first, Math.max(this.last, wanted));
    const past = bounce ? Math.min(up, Math.max(-down, (wanted - inside) / 2)) : 0;
    this.position = Math.floor(inside + past);
  }

  /** Updates the content's speed after the finger has moved by `distance` in `seconds`. */
  feel(distance: number, seconds: number): void {
    const passed = Math.max(seconds, 1 / 60);
    this.slowDown(passed);
    this.velocity += (distance / passed - this.velocity) * Math.min(1, passed * 10);
  }

  slowDown(seconds: number): void {
    const frames = seconds * 60 - 1;
    if (frames > 1) this.velocity *= HELD_DECELERATION ** frames;
  }

  /**
   * Lets the content come to rest after a drag. It only keeps moving if its speed times `scale` exceeds `threshold`.
   * `align` gets the position at which it would stop, and returns the one at which it has to stop.
   */
  release(threshold: number, scale: number, align: (target: number) => number): void {
    const { position, overlap } = this;
    if (this.round === 0 && (position >= 0 || position <= -overlap)) {
      this.moveTo(position >= 0 ? this.first : this.last, BOUNCE_TIME);
      return;
    }
    let way = 0;
    let seconds = BOUNCE_TIME;
    const speed = Math.abs(this.velocity) * scale;
    const ratio = speed > threshold ? Math.min(1, ((speed - threshold) / threshold) ** 2) : 0;
    // Content slower than 60 units per second doesn't coast.
    if (speed * ratio > 60) {
      const coasting = Math.log(60 / (speed * ratio)) / Math.log(this.deceleration) / 60;
      way = Math.floor(this.velocity * ratio * coasting * 0.4);
      seconds = Math.max(BOUNCE_TIME, coasting);
    }
    const aligned = align(position + way) - position;
    // If `align` has shortened the way, the movement takes proportionally less time.
    if (aligned !== 0 && Math.abs(aligned) < Math.abs(way)) seconds *= Math.abs(aligned / way);
    this.moveTo(position + aligned, Math.max(BOUNCE_TIME, seconds));
  }

  moveTo(position: number, seconds: number): void {
    this.start = this.position;
    this.change = position - this.position;
    this.time = 0;
    this.duration = seconds;
  }

  stop(): void {
    this.change = 0;
  }

  /** Advances the movement by one frame. */
  step(seconds: number, bounce: boolean): void {
    if (!this.moving) return;
    this.time += seconds;
    const left = 1 - Math.min(1, this.time / this.duration);
    const towards = this.change;
    this.position = this.start + (left > 0 ? Math.floor(towards * (1 - left ** 3)) : towards);
    if (left === 0) this.change = 0;
    const isFirst = this.position > this.first;
    const end = isFirst ? this.first : this.last;
    const past = isFirst ? this.position - end : end - this.position;
    if (past <= 0) return;
    const outwards = towards > 0 === isFirst;
    if (!bounce) {
      this.position = end;
      this.change = 0;
    } else if (!this.moving || (outwards && past > OVERSHOOT)) this.moveTo(end, BOUNCE_TIME);
  }
}
