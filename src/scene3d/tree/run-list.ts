import { throwLater } from '../../engine';

/**
 * Objects that a scene runs every frame, in order of addition. Objects removed during a pass are skipped at once, new
 * ones wait for the next pass.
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

  /** Calls `visit` for every entry. Errors are thrown after the pass, so that the other entries still run. */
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
