import { clock, degToRad, radToDeg, Vec3, type Xyz } from '../../../engine';
import type { Node3D } from '../../../scene3d';

/** Seconds in which one clip passes into the next. */
export const FADE = 0.2;

/** Milliseconds of a start after a blow, of a flight until the figure lies, and until one who goes is gone. */
const START = 160;
const FLIGHT = 450;
export const VANISHING = 250;
/** By how much a figure that is hit is pressed together, and how far it is pushed back. */
const PRESSED = 0.22;
const PUSHED = 0.3;
/** A figure that turns over does so about its middle: height above the feet. */
const MIDDLE = 0.8;

/** For each unit a second sideways: degrees that a runner leans, and units by which those in the middle lag. */
const LEAN = 1.1;
const LAG = 0.02;

const place = new Vec3();
const angles = new Vec3();
const size = new Vec3();

/** What a figure does, from 0 at the start to 1 at the end. */
type Movement = (part: number) => void;

/**
 * What happens to a figure besides its clips: it starts under each blow, and the last one throws it away. Only the
 * figure below the role moves. Where the role stands, and what it touches, stays as it is.
 */
export class FigureMotion {
  private model: Node3D | null = null;
  private movement: Movement | null = null;
  private time = 0;
  private length = 0;
  private leans = false;
  /** From the role to where the figure comes down, in the role's own space. */
  private readonly way = new Vec3();
  private height = 0;
  /** Degrees by which it turns over sideways until it comes down. */
  private turn = 0;

  take(model: Node3D | null): void {
    this.model = model;
  }

  start(): void {
    this.begin(this.flinch, START);
  }

  /** Throws the figure by a way in the world, in an arc of this height; it may turn over meanwhile. */
  throwOff({ x, z }: Xyz, height: number, turn = 0): void {
    const role = this.model?.parent;
    if (!role) return;
    const { rotationEuler, scale } = role.transform;
    const yaw = rotationEuler.y * degToRad;
    this.way.x = (x * Math.cos(yaw) - z * Math.sin(yaw)) / scale.x;
    this.way.z = (x * Math.sin(yaw) + z * Math.cos(yaw)) / scale.x;
    this.height = height / scale.x;
    this.turn = this.way.x > 0 ? -turn : turn;
    this.resize(1, 1);
    this.begin(this.fly, FLIGHT);
  }

  vanish(): void {
    this.begin(this.shrink, VANISHING);
  }

  /** Leans into a way sideways, and lags; the more so, the further behind the front of the crowd it runs. */
  lean(speed: number, row: number): void {
    const { model } = this;
    if (!model || this.movement || (speed === 0 && !this.leans)) return;
    this.leans = speed !== 0;
    this.lay(-speed * LEAN);
    this.move(-speed * LAG * Math.max(0, 1 - row / 2), 0, 0);
  }

  update(): void {
    if (!this.movement || this.time >= this.length) return;
    this.time = Math.min(this.time + clock.delta, this.length);
    this.movement(this.time / this.length);
  }

  /** The next one who borrows the figure finds it in its place. */
  rest(): void {
    if (!this.movement && !this.leans) return;
    this.movement = null;
    this.leans = false;
    this.move(0, 0, 0);
    this.resize(1, 1);
    this.lay(0);
  }

  private begin(movement: Movement, length: number): void {
    this.movement = movement;
    this.time = 0;
    this.length = length;
  }

  private flinch(part: number): void {
    const press = Math.sin(Math.PI * part);
    this.move(0, 0, -PUSHED * press);
    this.resize(1 + PRESSED * press, 1 - PRESSED * press);
  }
  private fly(part: number): void {
    const gone = part * (2 - part);
    const angle = this.turn * gone * degToRad;
    const x = this.way.x * gone + MIDDLE * Math.sin(angle);
    this.move(x, 4 * this.height * part * (1 - part) + MIDDLE * (1 - Math.cos(angle)), this.way.z * gone);
    if (this.turn !== 0) this.lay(angle * radToDeg);
  }
  private shrink(part: number): void {
    // A size of nothing has no directions.
    const left = Math.max(0.01, 1 - part * part);
    this.resize(left, left);
  }

  private move(x: number, y: number, z: number): void {
    place.setValue(x, y, z);
    if (this.model) this.model.transform.localPosition = place;
  }
  /** On its side, by an angle. */
  private lay(degrees: number): void {
    angles.setValue(0, 0, degrees);
    if (this.model) this.model.transform.localRotationEuler = angles;
  }
  private resize(width: number, height: number): void {
    size.setValue(width, height, width);
    if (this.model) this.model.transform.localScale = size;
  }
}
