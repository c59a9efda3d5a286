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

/** File that describes a picture of heights (JSON). */
interface HeightConfig extends HeightRecord {
  encoding: number;
}

const CODES: Record<number, HeightCode> = { 1: byteHeight, 2: wordHeight };

/** Tells how high the ground is, from a picture. */
export class HeightmapSampler {
  private box: HeightBox | null = null;
  private pixels: Pixels | null = null;

  get ready(): boolean {
    return this.pixels !== null;
  }

  /** Address of the picture that a loaded description names. */
  static ImageUrl(configUrl: string): string {
    const config = loader.get(configUrl) as HeightConfig | undefined;
    return configUrl.slice(0, configUrl.lastIndexOf('/') + 1) + (config?.image ?? '');
  }

  /** Without its files it stays empty. */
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

  /** The point at the height of the ground of a node; null when that node is gone, or nothing is loaded. */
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

  /** Degrees from the ground at one point up to that at another. */
  Slope(a: Vec3, b: Vec3, node: Node3D | null = null): number {
    const from = this.Height(a, node, start);
    const to = this.Height(b, node, end);
    return from && to ? slopeBetween(from, to, this.box!.up) : 0;
  }
}

const local = new Vec3();
const start = new Vec3();
const end = new Vec3();
