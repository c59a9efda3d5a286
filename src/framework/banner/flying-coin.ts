import { NodeScript } from '../../display';
import { clock, degToRad, type Ease, eases, Tween, type Xy } from '../../engine';
import { Random } from '../numbers/random';

/** How one coin flies. Times in ms, distances in stage units. */
export interface CoinFlight {
  /** Time of the burst before the flight; 0 is none. */
  bd?: number;
  /** Direction of the burst in degrees, 0 to the right and then up; random when missing. */
  bdeg?: number;
  /** Way of the burst. */
  bs?: number;
  /** Lets a new coin grow during the burst, from this size on. */
  bse?: Ease;
  bses?: number;
  /** Height of the arc. */
  fh?: number;
  /** Time of the flight. */
  fd?: number;
  fe?: Ease;
}

const BURST_WAY = 160;
const FLIGHT_TIME = 1000;
/** Way for which the flight time after a burst is meant. */
const USUAL_WAY = 829;

/** Takes its node to the origin of the parent: first a burst to the side, where wanted, then an arc. */
export class FlyingCoin extends NodeScript {
  private arrived: () => void = () => {};
  private options: CoinFlight = {};
  private readonly start: Xy = { x: 0, y: 0 };
  private startTime = 0;
  private flightTime = FLIGHT_TIME;
  private height = 0;
  /** Units a millisecond. */
  private readonly speed: Xy = { x: 0, y: 0 };

  /** From a point in the parent's space. */
  begin(arrived: () => void, from: Readonly<Xy>, options: CoinFlight): void {
    this.arrived = arrived;
    this.options = options;
    this.height = options.fh ?? 0;
    this.flightTime = options.fd ?? FLIGHT_TIME;
    this.startFrom(from.x, from.y);
    const { bd = 0, bs = BURST_WAY, bdeg = Random.real(360, 0) } = options;
    if (bd > 0) {
      const angle = bdeg * degToRad;
      this.speed.x = (bs / bd) * Math.cos(angle);
      this.speed.y = (-bs / bd) * Math.sin(angle);
    }
    clock.everyFrame(this, bd > 0 ? this.burst : this.fly);
  }

  override onDestroy(): void {
    clock.clearAll(this);
  }

  private startFrom(x: number, y: number): void {
    this.start.x = x;
    this.start.y = y;
    this.startTime = clock.now;
  }

  private burst(): void {
    const { start, speed, owner, options } = this;
    const duration = options.bd ?? 0;
    const time = this.eased(duration, eases.quadOut);
    owner.x = start.x + speed.x * time;
    owner.y = start.y + speed.y * time;
    if (time < duration) return;
    const [before, after] = [Math.atan2(start.y, start.x), Math.atan2(owner.y, owner.x)];
    this.height = Math.sin(Math.abs(after - before)) * Math.abs(this.height);
    this.flightTime *= Math.hypot(owner.x, owner.y) / USUAL_WAY;
    this.startFrom(owner.x, owner.y);
    clock.clear(this, this.burst);
    clock.everyFrame(this, this.fly);
  }

  private fly(): void {
    const { start, height, flightTime, owner } = this;
    const time = this.eased(flightTime, this.options.fe);
    const part = flightTime > 0 ? time / flightTime : 1;
    const way = Math.hypot(start.x, start.y);
    // Seen along the way: how far is left, and how high above it.
    const along = way * (part - 1);
    const above = height * (1 - (2 * part - 1) ** 2);
    const angle = Math.atan2(start.y, -start.x);
    owner.x = along * Math.cos(angle) - above * Math.sin(angle);
    owner.y = -(along * Math.sin(angle) + above * Math.cos(angle));
    if (Math.ceil(time) < Math.floor(flightTime)) return;
    this.arrived();
    Tween.clearAll(owner);
    owner.destroy();
  }

  private eased(duration: number, ease?: Ease): number {
    const time = Math.min(clock.now - this.startTime, duration);
    return ease && duration > 0 ? ease(time, 0, duration, duration) : time;
  }
}
