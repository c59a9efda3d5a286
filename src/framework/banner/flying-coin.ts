import { NodeScript } from '../../display';
import { clock, degToRad, type Ease, eases, Tween, type Xy } from '../../engine';
import { Random } from '../numbers/random';

/** Flight of one coin: an optional burst, then an arc to the target. Times in ms, distances in stage units. */
export interface CoinFlight {
  /** Duration of the burst; 0 for no burst. */
  bd?: number;
  /** Direction of the burst in degrees, 0 to the right, 90 up; random if missing. */
  bdeg?: number;
  /** Distance covered in the burst. */
  bs?: number;
  /** Easing with which a new coin grows, starting with the burst. If missing, the coin doesn't grow. */
  bse?: Ease;
  /** Scale from which a new coin grows. */
  bses?: number;
  /** Height of the arc to the target. */
  fh?: number;
  /** Duration of the arc, without the burst. */
  fd?: number;
  fe?: Ease;
}

const BURST_WAY = 160;
const FLIGHT_TIME = 1000;
/** Distance that a coin flies in the time `fd` after a burst. Other distances change the time in proportion. */
const USUAL_WAY = 829;

/** Moves a coin to the origin of its parent node: first an optional burst, then an arc. */
export class FlyingCoin extends NodeScript {
  private arrived: () => void = () => {};
  private options: CoinFlight = {};
  private readonly start: Xy = { x: 0, y: 0 };
  private startTime = 0;
  private flightTime = FLIGHT_TIME;
  private height = 0;
  /** Velocity of the burst, in stage units per ms. */
  private readonly speed: Xy = { x: 0, y: 0 };

  /** Starts the flight at `from`, in the parent's coordinates, and calls `arrived` at the target. */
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
    // `along` is the position on the straight line to the target (0 at the target), `above` the height above this line.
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
