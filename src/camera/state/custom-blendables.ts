import type { CameraState } from './camera-state';

/** Something of an application's own that shots carry through blends; the rig never looks into it. */
export interface WeightedBlendable {
  m_Custom: object | null;
  m_Weight: number;
}

const part: WeightedBlendable = { m_Custom: null, m_Weight: 0 };

/** The blendables of one shot. Its records are its own and are used again. */
export class CustomBlendables {
  private readonly records: WeightedBlendable[] = [];
  private used = 0;

  get count(): number {
    return this.used;
  }

  get(index: number): WeightedBlendable {
    return index < this.used ? this.records[index] : { m_Custom: null, m_Weight: 0 };
  }

  /** Those from this place on, null for none. */
  from(index: number): WeightedBlendable[] | null {
    return index < this.used ? this.records.slice(index, this.used) : null;
  }

  /** -1 when it is not there. */
  find(custom: object): number {
    for (let i = 0; i < this.used; i++) if (this.records[i].m_Custom === custom) return i;
    return -1;
  }

  /** The weight of one that is there already grows. */
  merge({ m_Custom, m_Weight }: WeightedBlendable): void {
    const known = m_Custom ? this.find(m_Custom) : -1;
    if (known >= 0) {
      this.records[known].m_Weight += m_Weight;
      return;
    }
    this.records[this.used] ??= { m_Custom: null, m_Weight: 0 };
    const record = this.records[this.used++];
    record.m_Custom = m_Custom;
    record.m_Weight = m_Weight;
  }

  clear(): void {
    for (const record of this.records) record.m_Custom = null;
    this.used = 0;
  }
}

/** What the shot carries counts in the mix by its share. */
export function mergeBlendables(from: CameraState, share: number, out: CameraState): void {
  for (let i = 0; i < from.NumCustomBlendables; i++) {
    const { m_Custom, m_Weight } = from.GetCustomBlendable(i);
    part.m_Custom = m_Custom;
    part.m_Weight = m_Weight * share;
    if (part.m_Weight > 0) out.MergeCustomBlendable(part);
  }
}
