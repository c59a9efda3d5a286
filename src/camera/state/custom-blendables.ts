import type { CameraState } from './camera-state';

/** Weighted object that code outside the rig adds to a camera state. Blends only scale its weight. */
export interface WeightedBlendable {
  m_Custom: object | null;
  m_Weight: number;
}

const part: WeightedBlendable = { m_Custom: null, m_Weight: 0 };

/** Weighted objects that code outside the rig has added to one camera state. `clear` keeps the records for reuse. */
export class CustomBlendables {
  private readonly records: WeightedBlendable[] = [];
  private used = 0;

  get count(): number {
    return this.used;
  }

  get(index: number): WeightedBlendable {
    return index < this.used ? this.records[index] : { m_Custom: null, m_Weight: 0 };
  }

  /** All blendables from this index on, or null if there are none. */
  from(index: number): WeightedBlendable[] | null {
    return index < this.used ? this.records.slice(index, this.used) : null;
  }

  /** Index of the blendable that contains this object; -1 if there is none. */
  find(custom: object): number {
    for (let i = 0; i < this.used; i++) if (this.records[i].m_Custom === custom) return i;
    return -1;
  }

  /** Adds a blendable, or only its weight if its object is in the list already. */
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

/** Adds the custom blendables of `from` to `out`, with their weights multiplied by `share`. */
export function mergeBlendables(from: CameraState, share: number, out: CameraState): void {
  for (let i = 0; i < from.NumCustomBlendables; i++) {
    const { m_Custom, m_Weight } = from.GetCustomBlendable(i);
    part.m_Custom = m_Custom;
    part.m_Weight = m_Weight * share;
    if (part.m_Weight > 0) out.MergeCustomBlendable(part);
  }
}
