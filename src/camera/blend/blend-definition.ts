import * as W from '../../framework';

/** Start and end slopes of the easing curves of styles 1 to 6. Style 7 uses `m_CustomCurve`; all others are cuts. */
const tangents: readonly (readonly [start: number, end: number])[] = [
  [0, 0], // style 1: ease in and out
  [1.4, 0], // style 2: ease out
  [0, 1.4], // style 3: ease in
  [0, 3], // style 4: strong ease in
  [3, 0], // style 5: strong ease out
  [1, 1], // style 6: linear
];
const CUSTOM = 7;

/** Easing style and duration of a blend between two cameras. */
export class BlendDefinition {
  /** Easing curves of styles 0 to 6, created on first use; null for a cut (style 0). */
  static sStandardCurves: readonly (W.AniCu | null)[] = [];
  /** Easing curve of style 7. */
  m_CustomCurve: W.AniCu | null = null;

  constructor(
    public m_Style = 0,
    /** Duration in seconds. */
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
