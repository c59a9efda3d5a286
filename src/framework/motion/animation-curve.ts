interface CurveKey {
  time: number;
  value: number;
  /** Slopes of the curve just before the key (`inTangent`) and just after it (`outTangent`). */
  inTangent: number;
  outTangent: number;
}

/** A value over time: a smooth curve through keys. */
export class AnimationCurve {
  keys: CurveKey[];

  constructor(keys: CurveKey[] | CurveKey) {
    this.keys = Array.isArray(keys) ? keys : [keys];
  }

  /** Without tangents, the curve's slope at the key is 0. */
  static cK(time: number, value: number, inTangent = 0, outTangent = 0): CurveKey {
    return { time, value, inTangent, outTangent };
  }
  static Linear(t0: number, y0: number, t1: number, y1: number): AnimationCurve {
    const { cK } = AnimationCurve;
    if (t0 === t1) return new AnimationCurve(cK(t0, y0));
    const slope = (y1 - y0) / (t1 - t0);
    return new AnimationCurve([cK(t0, y0, 0, slope), cK(t1, y1, slope, 0)]);
  }
  static Constant(t0: number, t1: number, v: number): AnimationCurve {
    return AnimationCurve.Linear(t0, v, t1, v);
  }
  static EaseInOut(t0: number, y0: number, t1: number, y1: number): AnimationCurve {
    const { cK } = AnimationCurve;
    return new AnimationCurve(t0 === t1 ? cK(t0, y0) : [cK(t0, y0), cK(t1, y1)]);
  }

  get length(): number {
    return this.keys.length;
  }
  AddKey(key: CurveKey): void {
    this.keys.push(key);
  }
  /** Removes the key at `index` and all keys after it. */
  RemoveKey(index: number): void {
    this.keys.splice(index);
  }
  SetKeys(keys: CurveKey[]): void {
    this.keys = keys;
  }
  GetKey(index: number): CurveKey {
    return this.keys[index];
  }
  GetKeys(): CurveKey[] {
    return this.keys;
  }

  /** Value at a time. Outside the range of the keys, even before the first one, it is the last key's value. */
  Evaluate(time: number): number {
    const { keys } = this;
    for (let i = 0; i + 1 < keys.length; i++) {
      if (keys[i].time <= time && time < keys[i + 1].time) return bend(keys[i], keys[i + 1], time);
    }
    return keys[keys.length - 1].value;
  }
}

function bend(a: CurveKey, b: CurveKey, time: number): number {
  const d = b.time - a.time;
  const s = (time - a.time) / d;
  const s2 = s * s;
  const s3 = s2 * s;
  return (
    (2 * s3 - 3 * s2 + 1) * a.value +
    (s3 - 2 * s2 + s) * d * a.outTangent +
    (3 * s2 - 2 * s3) * b.value +
    (s3 - s2) * d * b.inTangent
  );
}
