import { Quat, Vec3, Vec4 } from '../../engine';

/** How a piece of road runs. */
export enum RoadMode {
  None = 0,
  One = 1,
  Turn = 2,
  Bend = 3,
}

/** A place on a road, with the turn of somebody who goes along there. */
export class RoadPlace {
  readonly wp = new Vec3();
  readonly wq = new Quat();
  lrez = 0;
  /** Further values of a bend's path. */
  readonly e = new Vec4();
}
