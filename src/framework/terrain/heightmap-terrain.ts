import { classes, Vec3, type Xyz } from '../../engine';
import { applyMatrix, Component, type ComponentRecord, type FileContext, type Texture } from '../../scene3d';
import { inverseTransformPoint } from '../nodes/spaces';
import { type Pixels, pixelsOf } from '../pictures/pixels';
import {
  type HeightBox,
  type HeightCode,
  heightAt,
  noHeight,
  slopeBetween,
  UpAxis,
  upOf,
  wordHeight,
  wovenHeight,
} from './height-box';

interface TerrainRecord extends ComponentRecord {
  /** Path relative to the file. */
  image: string;
  min: Xyz;
  max: Xyz;
  up?: UpAxis;
  /** 1: red and green as one number; 2 (when left out): the two woven into each other. */
  encoding?: number;
  offset?: number;
  rising?: boolean;
}

const CODES: Record<number, HeightCode> = { 1: wordHeight, 2: wovenHeight };

/** Ground on a node of a scene, whose heights come from a picture. */
export class HeightmapTerrain extends Component {
  static readonly _n = 'HeightmapTerrain';
  static filesOf = ({ image }: TerrainRecord): string[] => [image];

  private box: HeightBox | null = null;
  private pixels: Pixels | null = null;

  override _parse(record: TerrainRecord, file?: FileContext): void {
    const { min, max, up = UpAxis.y, offset = 0, rising = false, encoding = 2 } = record;
    this.box = { min, max, up, offset, rising, code: CODES[encoding] ?? noHeight };
    const picture = file?.resource(record.image) as Texture | null | undefined;
    this.pixels = picture ? pixelsOf(picture) : null;
  }
  override _cloneTo(other: HeightmapTerrain): void {
    other.box = this.box;
    other.pixels = this.pixels;
  }

  /** The point of the ground above or below a point; without a picture the point itself. */
  Height(point: Vec3, out = new Vec3()): Vec3 {
    const { box, pixels } = this;
    point.cloneTo(out);
    if (!box || !pixels) return out;
    const { transform } = this.owner;
    inverseTransformPoint(transform, point, out);
    out[upOf(box.up)] = heightAt(box, pixels, out);
    applyMatrix(transform.worldMatrix, out, out);
    return out;
  }

  /** Degrees from the ground at one point up to that at another. */
  Slope(a: Vec3, b: Vec3, isOnGround = false): number {
    return slopeBetween(
      isOnGround ? a : this.Height(a, start),
      this.Height(b, end),
      this.box?.up ?? UpAxis.y,
    );
  }
}

const start = new Vec3();
const end = new Vec3();

classes.register(HeightmapTerrain._n, HeightmapTerrain);
