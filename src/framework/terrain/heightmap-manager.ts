import type { PictureContent } from '../../display';
import { loader } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';
import { type HeightConfig, HeightmapSampler } from './heightmap-sampler';

/** Loads several pictures of heights together, and keeps them by name. */
export class HeightmapManager {
  private static readonly loaded = new Map<string, HeightmapSampler>();
  private static readonly waiting = new Map<string, number>();

  static Add(id: number, key: string): void {
    if (!HeightmapManager.loaded.has(key)) HeightmapManager.waiting.set(key, id);
  }
  static Get(key: string): HeightmapSampler | null {
    return HeightmapManager.loaded.get(key) ?? null;
  }

  /** What cannot be had waits for the next time. */
  static LoadAll(caller: object | null, fn: () => void): void {
    const keys = [...HeightmapManager.waiting.keys()];
    const urls = keys.map((key) => ResourceRegistry.Res(HeightmapManager.waiting.get(key)!) ?? '');
    loader.load(urls, (configs) => {
      const images = urls.map((url) => HeightmapSampler.ImageUrl(url));
      const take = (pictures: unknown) => {
        keys.forEach((key, i) => {
          const config = (configs as (HeightConfig | null)[])[i];
          const picture = (pictures as (PictureContent | null)[])[i];
          if (config && picture) HeightmapManager.keep(key, config, picture);
        });
        fn.call(caller);
      };
      loader.load(images, take, undefined, 'image');
    });
  }

  private static keep(key: string, config: HeightConfig, picture: PictureContent): void {
    const sampler = new HeightmapSampler();
    sampler.Set(config, picture);
    HeightmapManager.loaded.set(key, sampler);
    HeightmapManager.waiting.delete(key);
  }
}
