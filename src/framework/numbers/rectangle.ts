import { clamp01, type Xy } from '../../engine';

/** Rectangle, stored as its minimum corner and its size. Width and height may be negative. */
export class Rectangle {
  m_XMin = 0;
  m_YMin = 0;
  m_Width = 0;
  m_Height = 0;

  constructor(source?: Rectangle);
  constructor(position: Xy, size: Xy);
  constructor(x: number, y: number, width: number, height: number);
  constructor(a: Rectangle | Xy | number = 0, b: Xy | number = 0, width = 0, height = 0) {
    this.assign(a, b, width, height);
  }

  static get zero(): Rectangle {
    return new Rectangle(0, 0, 0, 0);
  }
  static MinMaxRect(xMin: number, yMin: number, xMax: number, yMax: number): Rectangle {
    return new Rectangle(xMin, yMin, xMax - xMin, yMax - yMin);
  }

  get x(): number {
    return this.m_XMin;
  }
  set x(v: number) {
    this.m_XMin = v;
  }
  get y(): number {
    return this.m_YMin;
  }
  set y(v: number) {
    this.m_YMin = v;
  }
  get width(): number {
    return this.m_Width;
  }
  set width(v: number) {
    this.m_Width = v;
  }
  get height(): number {
    return this.m_Height;
  }
  set height(v: number) {
    this.m_Height = v;
  }

  // Setting an edge resizes the rectangle: the opposite edge stays.
  get xMin(): number {
    return this.m_XMin;
  }
  set xMin(v: number) {
    this.m_Width = this.xMax - v;
    this.m_XMin = v;
  }
  get yMin(): number {
    return this.m_YMin;
  }
  set yMin(v: number) {
    this.m_Height = this.yMax - v;
    this.m_YMin = v;
  }
  get xMax(): number {
    return this.m_XMin + this.m_Width;
  }
  set xMax(v: number) {
    this.m_Width = v - this.m_XMin;
  }
  get yMax(): number {
    return this.m_YMin + this.m_Height;
  }
  set yMax(v: number) {
    this.m_Height = v - this.m_YMin;
  }
  get left(): number {
    return this.m_XMin;
  }
  get top(): number {
    return this.m_YMin;
  }
  get right(): number {
    return this.xMax;
  }
  get bottom(): number {
    return this.yMax;
  }

  gPos(out: Xy): void {
    set(out, this.m_XMin, this.m_YMin);
  }
  gMin(out: Xy): void {
    set(out, this.m_XMin, this.m_YMin);
  }
  gMax(out: Xy): void {
    set(out, this.xMax, this.yMax);
  }
  gCenter(out: Xy): void {
    set(out, this.m_XMin + this.m_Width / 2, this.m_YMin + this.m_Height / 2);
  }
  gSize(out: Xy): void {
    set(out, this.m_Width, this.m_Height);
  }
  /** Moves the rectangle's minimum corner to `v`. */
  sPos(v: Xy): void {
    this.m_XMin = v.x;
    this.m_YMin = v.y;
  }
  sMin(v: Xy): void {
    this.xMin = v.x;
    this.yMin = v.y;
  }
  sMax(v: Xy): void {
    this.xMax = v.x;
    this.yMax = v.y;
  }
  /** Moves the rectangle's centre to `v`. */
  sCenter(v: Xy): void {
    this.m_XMin = v.x - this.m_Width / 2;
    this.m_YMin = v.y - this.m_Height / 2;
  }
  sSize(v: Xy): void {
    this.m_Width = v.x;
    this.m_Height = v.y;
  }

  setValue(source: Rectangle): void;
  setValue(position: Xy, size: Xy): void;
  setValue(x: number, y: number, width: number, height: number): void;
  setValue(a: Rectangle | Xy | number, b: Xy | number = 0, width = 0, height = 0): void {
    this.assign(a, b, width, height);
  }
  Set(x: number, y: number, width: number, height: number): void {
    this.m_XMin = x;
    this.m_YMin = y;
    this.m_Width = width;
    this.m_Height = height;
  }
  cloneTo(r: Rectangle): void {
    r.Set(this.m_XMin, this.m_YMin, this.m_Width, this.m_Height);
  }
  Equals(r: Rectangle): boolean {
    return r.x === this.x && r.y === this.y && r.width === this.width && r.height === this.height;
  }

  /** Whether a point is inside; points on the maximum edges aren't. `allowInverse` makes it work for negative sizes. */
  Contains(p: Xy, allowInverse = false): boolean {
    return (
      spans(this.m_XMin, this.xMax, p.x, allowInverse) && spans(this.m_YMin, this.yMax, p.y, allowInverse)
    );
  }
  /** Whether two rectangles overlap, not just touch. `allowInverse` first makes the sizes of both positive. */
  Overlaps(other: Rectangle, allowInverse = false): boolean {
    if (allowInverse) {
      Rectangle.OrderMinMax(this);
      Rectangle.OrderMinMax(other);
    }
    return this._Ove(other);
  }
  _Ove(other: Rectangle): boolean {
    return (
      other.xMax > this.xMin && other.xMin < this.xMax && other.yMax > this.yMin && other.yMin < this.yMax
    );
  }
  static OrderMinMax(r: Rectangle): void {
    const { xMin, xMax, yMin, yMax } = r;
    r.Set(Math.min(xMin, xMax), Math.min(yMin, yMax), Math.abs(xMax - xMin), Math.abs(yMax - yMin));
  }

  static NormalizedToPoint(r: Rectangle, n: Xy, out: Xy): void {
    set(out, r.x + r.width * n.x, r.y + r.height * n.y);
  }
  static PointToNormalized(r: Rectangle, p: Xy, out: Xy): void {
    set(out, Rectangle.InverseLerp(r.x, r.xMax, p.x), Rectangle.InverseLerp(r.y, r.yMax, p.y));
  }
  /** Position of v between a and b as a fraction, clamped to 0 to 1. */
  static InverseLerp(a: number, b: number, v: number): number {
    return a === b ? 0 : clamp01((v - a) / (b - a));
  }

  private assign(a: Rectangle | Xy | number, b: Xy | number, width: number, height: number): void {
    if (a instanceof Rectangle) a.cloneTo(this);
    else if (typeof a === 'number') this.Set(a, b as number, width, height);
    else this.Set(a.x, a.y, (b as Xy).x, (b as Xy).y);
  }
}

function spans(min: number, max: number, v: number, allowInverse: boolean): boolean {
  return allowInverse && max < min ? max < v && v <= min : min <= v && v < max;
}

function set(out: Xy, x: number, y: number): void {
  out.x = x;
  out.y = y;
}
