/** All vector operations accept any object with these coordinates. */
export interface Xy {
  x: number;
  y: number;
}
export interface Xyz extends Xy {
  z: number;
}
export interface Xyzw extends Xyz {
  w: number;
}

/** Plane in which 3D points are treated as 2D points (u, v). */
export enum Vec2MappingType {
  XZ = 0,
  XY = 1,
  YZ = 2,
}

export const planeU = (p: Xyz, plane: Vec2MappingType): number => (plane === Vec2MappingType.YZ ? p.y : p.x);
export const planeV = (p: Xyz, plane: Vec2MappingType): number => (plane === Vec2MappingType.XY ? p.y : p.z);

/** Sets a 3D point from its coordinates in a plane and its height above that plane. */
export function liftFromPlane(u: number, v: number, height: number, plane: Vec2MappingType, out: Xyz): void {
  out.x = plane === Vec2MappingType.YZ ? height : u;
  out.y = plane === Vec2MappingType.XZ ? height : plane === Vec2MappingType.XY ? v : u;
  out.z = plane === Vec2MappingType.XY ? height : v;
}
