import type { Xyzw } from './plane';

/** Four numbers, such as a colour with alpha (0 to 1) or the value of a shader uniform. */
export class Vec4 {
  constructor(
    public x = 0,
    public y = 0,
    public z = 0,
    public w = 0,
  ) {}

  setValue(x: number, y: number, z: number, w: number): void {
    this.x = x;
    this.y = y;
    this.z = z;
    this.w = w;
  }
  cloneTo(out: Xyzw): void {
    out.x = this.x;
    out.y = this.y;
    out.z = this.z;
    out.w = this.w;
  }
  clone(): Vec4 {
    return new Vec4(this.x, this.y, this.z, this.w);
  }
  fromArray(values: ArrayLike<number>, offset = 0): void {
    this.setValue(values[offset], values[offset + 1], values[offset + 2], values[offset + 3]);
  }
}
