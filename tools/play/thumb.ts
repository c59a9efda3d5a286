import { randomFrom } from '../../src/content/pictures/painting/random';

export interface Spot {
  x: number;
  y: number;
}

/** Where it comes down to lead somebody, and so far beside: pixels in a window of phone size. */
const PLACE = { x: 180, y: 470, across: 35, down: 90 };
/** Milliseconds for which it rests on the screen, or above it between two strokes. */
const REST = { least: 60, most: 250 };
/** Pixels that it drifts meanwhile, at most. */
const DRIFT = 3;
/** Pixels between two reports of a moving thumb. */
const REPORT = 25;
/** How far the middle of a stroke lies beside the straight line, at most: share of its length. */
const BEND = 0.12;

/** How a thumb rests and moves. It does the same in each run. */
export class Thumb {
  /** Where it is or was last, and the milliseconds that the game has played since it was lifted. */
  at: Spot = { x: 0, y: 0 };
  lifted = 0;
  private readonly next = randomFrom(1);

  rest(): number {
    return REST.least + this.next() * (REST.most - REST.least);
  }

  /** Where it comes down. */
  place(): Spot {
    return this.near(PLACE, PLACE.across, PLACE.down);
  }

  /** A place beside this one: so many pixels away at most, across and down. */
  near({ x, y }: Spot, across = DRIFT, down = across): Spot {
    return { x: x + this.sway(across), y: y + this.sway(down) };
  }

  /** Where it is reported on its way to a place, that place included. */
  way(to: Spot): Spot[] {
    const from = this.at;
    const [right, down] = [to.x - from.x, to.y - from.y];
    const bend = this.sway(4 * BEND);
    const reports = Math.ceil(Math.hypot(right, down) / REPORT);
    return Array.from({ length: reports }, (_, i) => {
      const part = (i + 1) / reports;
      const beside = bend * part * (1 - part);
      return { x: from.x + right * part - down * beside, y: from.y + down * part + right * beside };
    });
  }

  /** True as often as this share says. */
  happens(share: number): boolean {
    return this.next() < share;
  }

  private sway(most: number): number {
    return (2 * this.next() - 1) * most;
  }
}
