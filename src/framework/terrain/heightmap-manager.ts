import { HeightmapSampler } from './heightmap-sampler';

/** Loads several height maps together, and keeps them by name. */
export class HeightmapManager {
  private static readonly loaded = new Map<string, HeightmapSampler>();
  private static readonly waiting = new Map<string, number>();

  static Add(id: number, key: string): void {
    if (!HeightmapManager.loaded.has(key)) HeightmapManager.waiting.set(key, id);
  }
  static Get(key: string): HeightmapSampler | null {
    return HeightmapManager.loaded.get(key) ?? null;
  }

  /** Loads all height maps that were added, then calls back. Those that fail are tried again by the next call. */
  static LoadAll(caller: object | null, fn: () => void): void {
    const { loaded, waiting } = HeightmapManager;
    let left = waiting.size;
    if (left === 0) fn.call(caller);
    for (const [key, id] of [...waiting]) {
      const sampler = new HeightmapSampler();
      sampler.Load(id, null, () => {
        if (sampler.ready) {
          loaded.set(key, sampler);
          waiting.delete(key);
        }
        left -= 1;
        if (left === 0) fn.call(caller);
      });
    }
  }
}
