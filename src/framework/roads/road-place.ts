import { Quat, Vec3, Vec4 } from '../../engine';

/** Shape of a road segment: unknown, straight, a circular arc, or any curve. */
export enum RoadMode {
  None = 0,
  One = 1,
  Turn = 2,
  Bend = 3,
}

/** A position on a road, with the rotation that faces along the road. */
export class RoadPlace {
  readonly wp = new Vec3();
  readonly wq = new Quat();
  lrez = 0;
  /** Only on roads of the mode `Bend`: the extra values that the road's path stores for this position. */
  readonly e = new Vec4();
}
