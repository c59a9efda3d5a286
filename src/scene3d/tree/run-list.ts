import { throwLater } from '../../engine';

/**
 * What a scene runs every frame, in the order in which it was enabled. During a pass anything may be added or
 * removed: what is removed is not called any more, what is added waits for the next pass.
 */
export class RunList<T extends object> {
  private readonly entries: (T | null)[] = [];
  private readonly places = new Map<T, number>();
  private holes = 0;
  private passes = 0;

  get size(): number {
    return this.places.size;
  }

  add(entry: T): void {
    this.places.set(entry, this.entries.length);
    this.entries.push(entry);
  }

  remove(entry: T): void {
    const place = this.places.get(entry);
    if (place === undefined) return;
    this.places.delete(entry);
    this.entries[place] = null;
    this.holes++;
  }

  /** An entry that fails does not cost the others their turn; its error arrives after the pass. */
  forEach(visit: (entry: T) => void): void {
    if (this.holes > 0 && this.passes === 0) this.closeHoles();
    this.passes++;
    const end = this.entries.length;
    for (let i = 0; i < end; i++) {
      const entry = this.entries[i];
      if (!entry) continue;
      try {
        visit(entry);
      } catch (error) {
        throwLater(error);
      }
    }
    this.passes--;
  }

  private closeHoles(): void {
    let to = 0;
    for (const entry of this.entries) {
      if (!entry) continue;
      this.places.set(entry, to);
      this.entries[to++] = entry;
    }
    this.entries.length = to;
    this.holes = 0;
  }
}
