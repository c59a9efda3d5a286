import type { PictureContent } from '../../display';
import { loader, Vec3 } from '../../engine';
import type { Node3D } from '../../scene3d';
import { inverseTransformPoint } from '../nodes/spaces';
import { type Pixels, pixelsOf } from '../pictures/pixels';
import { ResourceRegistry } from '../resources/resource-registry';
import {
  byteHeight,
  type HeightBox,
  type HeightCode,
  type HeightRecord,
  heightAt,
  heightBox,
  slopeBetween,
  upOf,
  wordHeight,
} from './height-box';

/** JSON file that describes a height map. */
interface HeightConfig extends HeightRecord {
  encoding: number;
}

const CODES: Record<number, HeightCode> = { 1: byteHeight, 2: wordHeight };

/** Finds the height of the ground from a height map. */
export class HeightmapSampler {
  private box: HeightBox | null = null;
  private pixels: Pixels | null = null;

  get ready(): boolean {
    return this.pixels !== null;
  }

  /** Address of a height map's picture. The JSON file with the settings, at `configUrl`, must be loaded already. */
  static ImageUrl(configUrl: string): string {
    const config = loader.get(configUrl) as HeightConfig | undefined;
    return configUrl.slice(0, configUrl.lastIndexOf('/') + 1) + (config?.image ?? '');
  }

  /** Loads a height map's settings and picture, then calls `fn`. If a file can't be loaded, `ready` stays false. */
  Load(id: number, caller: object | null, fn: () => void): void {
    const url = ResourceRegistry.Res(id) ?? '';
    loader.load(url, (config) => {
      if (!config) {
        fn.call(caller);
        return;
      }
      const take = (image: unknown) => {
        if (image) this.Set(config as HeightConfig, image as PictureContent);
        fn.call(caller);
      };
      loader.load(HeightmapSampler.ImageUrl(url), take, undefined, 'image');
    });
  }

  Set(config: HeightConfig, image: PictureContent | Pixels): void {
    this.box = heightBox(config, CODES[config.encoding]);
    this.pixels = 'data' in image ? image : pixelsOf(image);
  }

  /**
   * Point of the ground directly above or below `point`. The ground moves and turns with `node`, if given. Null if that
   * node was removed or no height map is loaded.
   */
  Height(point: Vec3, node: Node3D | null = null, out = new Vec3()): Vec3 | null {
    const { box, pixels } = this;
    if (!box || !pixels || (node && (node.destroyed || !node.parent))) return null;
    if (node) inverseTransformPoint(node.transform, point, local);
    else point.cloneTo(local);
    const up = upOf(box.up);
    point.cloneTo(out);
    out[up] = heightAt(box, pixels, local) + (node?.transform.position[up] ?? 0);
    return out;
  }

  /** Slope of the ground from one point to another, in degrees. */
  Slope(a: Vec3, b: Vec3, node: Node3D | null = null): number {
    const from = this.Height(a, node, start);
    const to = this.Height(b, node, end);
    return from && to ? slopeBetween(from, to, this.box!.up) : 0;
  }
}

const local = new Vec3();
const start = new Vec3();
const end = new Vec3();
