import { clock, degToRad, Vec3, type Xyz } from '../../../../engine';
import type { Node3D } from '../../../../scene3d';

/** Milliseconds of a start after a blow, and of a flight until the figure lies. */
const START = 160;
const FLIGHT = 450;
/** By how much a figure that is hit is pressed together, and how far it is pushed back. */
const PRESSED = 0.22;
const PUSHED = 0.3;

/** For each unit a second sideways: degrees that a runner leans, and units by which those in the middle lag. */
const LEAN = 1.1;
const LAG = 0.02;

const place = new Vec3();
const angles = new Vec3();
const size = new Vec3();

/**
 * What blows do to a figure: it starts under each one, and the last one throws it away. Only the figure below the
 * role moves. Where the role stands, and what it touches, stays as it is.
 */
export class FigureMotion {
  private model: Node3D | null = null;
  private time = 0;
  private length = 0;
  private flies = false;
  private leans = false;
  /** From the role to where the figure comes down, in the role's own space. */
  private readonly way = new Vec3();
  private height = 0;

  take(model: Node3D | null): void {
    this.model = model;
    this.length = 0;
  }

  /** True as long as there is anything to see. */
  get isMoving(): boolean {
    return this.time < this.length;
  }

  start(): void {
    if (this.flies && this.isMoving) return;
    this.begin(START, false);
  }

  /** Throws the figure by a way in the world, in an arc of this height. */
  throwOff({ x, z }: Xyz, height: number): void {
    const role = this.model?.parent;
    if (!role) return;
    const { rotationEuler, scale } = role.transform;
    const yaw = rotationEuler.y * degToRad;
    this.way.x = (x * Math.cos(yaw) - z * Math.sin(yaw)) / scale.x;
    this.way.z = (x * Math.sin(yaw) + z * Math.cos(yaw)) / scale.x;
    this.height = height / scale.x;
    this.begin(FLIGHT, true);
  }

  /** Leans into a way sideways, and lags; the more so, the further behind the front of the crowd it runs. */
  lean(speed: number, row: number): void {
    const { model } = this;
    if (!model || this.length > 0 || (speed === 0 && !this.leans)) return;
    this.leans = speed !== 0;
    place.setValue(-speed * LAG * Math.max(0, 1 - row / 2), 0, 0);
    angles.setValue(0, 0, -speed * LEAN);
    model.transform.localPosition = place;
    model.transform.localRotationEuler = angles;
  }

  update(): void {
    const { model } = this;
    if (!model || !this.isMoving) return;
    this.time = Math.min(this.time + clock.delta, this.length);
    const part = this.time / this.length;
    if (this.flies) {
      const gone = part * (2 - part);
      place.setValue(this.way.x * gone, 4 * this.height * part * (1 - part), this.way.z * gone);
    } else {
      const press = Math.sin(Math.PI * part);
      place.setValue(0, 0, -PUSHED * press);
      size.setValue(1 + PRESSED * press, 1 - PRESSED * press, 1 + PRESSED * press);
      model.transform.localScale = size;
    }
    model.transform.localPosition = place;
  }

  /** The next one who borrows the figure finds it in its place. */
  rest(): void {
    if (!this.model || (this.length === 0 && !this.leans)) return;
    this.length = 0;
    this.leans = false;
    this.model.transform.localPosition = Vec3.Z;
    this.model.transform.localScale = Vec3.ONE;
  }

  private begin(length: number, flies: boolean): void {
    if (flies && this.model) this.model.transform.localScale = Vec3.ONE;
    this.time = 0;
    this.length = length;
    this.flies = flies;
  }
}
