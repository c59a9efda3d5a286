import { clock, degToRad, radToDeg, Vec3, type Xyz } from '../../../engine';
import type { Node3D } from '../../../scene3d';

/** Seconds of the crossfade between two animation clips. */
export const FADE = 0.2;

/** Milliseconds of flinching when hit, of flying through the air when killed, and of shrinking before the removal. */
const START = 160;
const FLIGHT = 450;
export const VANISHING = 250;
/** A flinching figure is squashed by this fraction, and pushed back by this distance. */
const PRESSED = 0.22;
const PUSHED = 0.3;
/** Height above the feet of the point about which a figure rolls while it flies. */
const MIDDLE = 0.8;

/** Degrees by which a runner leans, and units by which he lags behind, for a sideways speed of 1 unit per second. */
const LEAN = 1.1;
const LAG = 0.02;

const place = new Vec3();
const angles = new Vec3();
const size = new Vec3();

/** Poses the figure for a fraction of the movement, from 0 at the start to 1 at the end. */
type Movement = (part: number) => void;

/**
 * Adds movements to a figure's animation clips: it flinches when hit, flies through the air when killed, and leans
 * while it runs sideways. Only the model moves, a child of the figure's node; the node and its collider stay.
 */
export class FigureMotion {
  private model: Node3D | null = null;
  private movement: Movement | null = null;
  private time = 0;
  private length = 0;
  private leans = false;
  /** Offset from its start at which a thrown figure lands, in the local space of the model's parent node. */
  private readonly way = new Vec3();
  private height = 0;
  /** Degrees by which a thrown figure rolls sideways until it lands. */
  private turn = 0;

  take(model: Node3D | null): void {
    this.model = model;
  }

  start(): void {
    this.begin(this.flinch, START);
  }

  /** Throws the figure to an offset in world space, in an arc of this height and with a roll by `turn` degrees. */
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

  /** Leans a runner into a sideways movement and lets him lag behind the crowd, the front rows least. */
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

  /** Resets the figure's pose, since it returns to its pool and is reused. */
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
    // The scale never becomes 0, since the directions of the node's axes couldn't be computed then.
    const left = Math.max(0.01, 1 - part * part);
    this.resize(left, left);
  }

  private move(x: number, y: number, z: number): void {
    place.setValue(x, y, z);
    if (this.model) this.model.transform.localPosition = place;
  }
  /** Rolls the figure sideways to an angle. */
  private lay(degrees: number): void {
    angles.setValue(0, 0, degrees);
    if (this.model) this.model.transform.localRotationEuler = angles;
  }
  private resize(width: number, height: number): void {
    size.setValue(width, height, width);
    if (this.model) this.model.transform.localScale = size;
  }
}
