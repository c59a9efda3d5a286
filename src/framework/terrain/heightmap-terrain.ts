import { classes, Vec3 } from '../../engine';
import { applyMatrix, Component, type ComponentRecord, type FileContext, type Texture } from '../../scene3d';
import { inverseTransformPoint } from '../nodes/spaces';
import { type Pixels, pixelsOf } from '../pictures/pixels';
import {
  type HeightBox,
  type HeightCode,
  type HeightRecord,
  heightAt,
  heightBox,
  slopeBetween,
  UpAxis,
  upOf,
  wordHeight,
  wovenHeight,
} from './height-box';

type TerrainRecord = ComponentRecord & HeightRecord;

/** Value of `encoding` for heights with interleaved bits. The default for files without `encoding`. */
const WOVEN = 2;
const CODES: Record<number, HeightCode> = { 1: wordHeight, [WOVEN]: wovenHeight };

/** Component for a node with uneven ground. The heights come from a height map. */
export class HeightmapTerrain extends Component {
  static readonly _n = 'HeightmapTerrain';
  static filesOf = ({ image }: TerrainRecord): string[] => [image];

  private box: HeightBox | null = null;
  private pixels: Pixels | null = null;

  override _parse(record: TerrainRecord, file?: FileContext): void {
    this.box = heightBox(record, CODES[record.encoding ?? WOVEN]);
    const picture = file?.resource(record.image) as Texture | null | undefined;
    this.pixels = picture ? pixelsOf(picture) : null;
  }
  override _cloneTo(other: HeightmapTerrain): void {
    other.box = this.box;
    other.pixels = this.pixels;
  }

  /** Point of the ground directly above or below a point. Without a height map, the point itself. */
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

  /** Slope of the ground from one point to another, in degrees. */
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
