import { randomFrom } from '../../src/content/pictures/painting/random';

export interface Spot {
  x: number;
  y: number;
}

/** Where the thumb touches down, and how far it may miss that place: pixels in a phone-sized window. */
const PLACE = { x: 180, y: 470, across: 35, down: 90 };
/** Milliseconds that the thumb rests on the screen, or is lifted between two touches. */
const REST = { least: 60, most: 250 };
/** Maximum distance that a resting thumb drifts, in pixels. */
const DRIFT = 3;
/** Pixels between two touch events of a moving thumb. */
const REPORT = 25;
/** Maximum distance between a stroke's middle and the straight line, as a fraction of the stroke's length. */
const BEND = 0.12;

/** Simulates how a thumb rests and moves, in the same way in each run. */
export class Thumb {
  /** Current or last place. `lifted` is the game time in milliseconds since the thumb was lifted. */
  at: Spot = { x: 0, y: 0 };
  lifted = 0;
  private readonly next = randomFrom(1);

  rest(): number {
    return REST.least + this.next() * (REST.most - REST.least);
  }

  /** Random place where the thumb touches down. */
  place(): Spot {
    return this.near(PLACE, PLACE.across, PLACE.down);
  }

  /** Random place near this one, at most `across` pixels to the side and `down` pixels up or down. */
  near({ x, y }: Spot, across = DRIFT, down = across): Spot {
    return { x: x + this.sway(across), y: y + this.sway(down) };
  }

  /** Places of the touch events on a slightly bent way from the current place to `to`, which is the last one. */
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

  /** True with the given probability. */
  happens(share: number): boolean {
    return this.next() < share;
  }

  private sway(most: number): number {
    return (2 * this.next() - 1) * most;
  }
}
