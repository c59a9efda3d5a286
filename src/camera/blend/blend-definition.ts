import * as W from '../../framework';

/** How a blend speeds up and slows down: slopes of its curve at the start and at the end. Styles 0 and above 7 are cuts. */
const tangents: readonly (readonly [start: number, end: number])[] = [
  [0, 0], // 1: soft start, soft arrival
  [1.4, 0], // 2: soft arrival
  [0, 1.4], // 3: soft start
  [0, 3], // 4: soft start, hard arrival
  [3, 0], // 5: hard start, soft arrival
  [1, 1], // 6: even
];
const CUSTOM = 7;

/** How one camera gives way to the next. */
export class BlendDefinition {
  /** The curves by style, made at the first use; style 0 has none. */
  static sStandardCurves: readonly (W.AniCu | null)[] = [];
  /** The curve of style 7. */
  m_CustomCurve: W.AniCu | null = null;

  constructor(
    public m_Style = 0,
    /** Seconds. */
    public m_Time = 0,
  ) {}

  static CreateStandardCurves(): void {
    const curves = tangents.map(([start, end]) => {
      const curve = W.AniCu.Linear(0, 0, 1, 1);
      curve.keys[0].outTangent = start;
      curve.keys[1].inTangent = end;
      return curve;
    });
    BlendDefinition.sStandardCurves = [null, ...curves];
  }

  get BlendTime(): number {
    return this.m_Style === 0 ? 0 : this.m_Time;
  }

  get BlendCurve(): W.AniCu | null {
    if (this.m_Style === CUSTOM) {
      this.m_CustomCurve ??= W.AniCu.EaseInOut(0, 0, 1, 1);
      return this.m_CustomCurve;
    }
    if (BlendDefinition.sStandardCurves.length === 0) BlendDefinition.CreateStandardCurves();
    return BlendDefinition.sStandardCurves[this.m_Style] ?? null;
  }

  cloneTo(target: BlendDefinition): void {
    target.m_Style = this.m_Style;
    target.m_Time = this.m_Time;
    target.m_CustomCurve = this.m_CustomCurve;
  }
}
