import { Vec3, type Vec4 } from '../../../engine';
import { type AttributeMap, type Camera, SPRITE_SIZE, SpriteLayer, SpriteStore } from '../../../scene3d';
import type { PassFrame } from '../../shaders/shader-sources';
import { TableMaterial } from '../table-material';

const INPUTS: AttributeMap = {
  a_Position: 'vec3',
  a_Uv: 'vec2',
  a_Data0: 'vec4',
  a_Data1: 'vec4',
  a_Data2: 'vec4',
  a_Data3: 'vec4',
};
const SETTINGS = ['cull', 'blend', 'blendSrc', 'blendDst', 'depthTest', 'depthWrite'] as const;

/** What the programs of sprites read besides the class's own values. */
export const spriteFrame = (values: string[]): PassFrame => [
  INPUTS,
  {
    u_ViewProjection: 'camera',
    u_CameraPos: 'camera',
    ...Object.fromEntries(values.map((name) => [name, 'material' as const])),
  },
  SETTINGS,
];

/**
 * A material that draws any number of small pictures itself, in front of one camera. A picture is made after one of the
 * `templates`, lists of numbers that start at 1: its size; scale and offset of its part of the texture (2 to 5); its
 * colour (6 to 8) times a strength (9). What follows depends on the kind.
 */
export abstract class SpriteMaterial extends TableMaterial {
  static override sceneTime = true;

  templates: number[][] = [];
  protected readonly store = new SpriteStore();
  /** Those that go when their animation has ended. */
  protected readonly once = new Set<number>();
  private layer: SpriteLayer | null = null;
  private hasChanged = false;

  init(camera: Camera): void {
    this.reset();
    this.layer = camera.addComponent(SpriteLayer);
    this.layer.step = () => this._upS3DPost();
  }

  /** Seconds that the camera's scene has run. */
  protected get time(): number {
    return this.layer?.owner.scene?.time ?? 0;
  }

  /** The numbers of a sprite, for writing: they are shown from the next drawing on. */
  protected write(id: number): Float32Array {
    this.hasChanged = true;
    return this.store.data.subarray(id * SPRITE_SIZE, (id + 1) * SPRITE_SIZE);
  }

  /** A new sprite with what all kinds take from a template; the kind fills in the rest. */
  protected spawn(template: number, x: number, y: number, z: number): number {
    const id = this.store.take();
    const [, size, scaleX, scaleY, offsetX, offsetY, red, green, blue, strength] = this.templates[template];
    const colors = [red * strength, green * strength, blue * strength];
    this.write(id).set([x, y, z, size, scaleX, scaleY, offsetX, offsetY, ...colors]);
    return id;
  }

  rec(id: number): void {
    if (!this.store.drop(id)) return;
    this.once.delete(id);
    this.hasChanged = true;
  }
  _rec(id: number): void {
    this.rec(id);
  }
  /** All when there is no list. */
  recs(ids?: readonly number[]): void {
    if (ids) for (const id of ids) this.rec(id);
    else for (let id = this.store.end - 1; id >= 0; id--) this.rec(id);
  }

  setPos(id: number, place: Vec3 | Vec4): void {
    if (this.store.isAlive(id)) this.write(id).set([place.x, place.y, place.z]);
  }
  getPos(id: number, out = new Vec3()): Vec3 {
    out.fromArray(this.store.data, id * SPRITE_SIZE);
    return out;
  }

  /** Lets what has ended go, and shows what has changed. */
  _upS3DPost(): void {
    this.dropEnded();
    if (!this.hasChanged) return;
    this.hasChanged = false;
    this.layer?.take(this.store, this);
  }

  reset(): void {
    this.recs();
    this.layer?.destroy();
    this.layer = null;
  }
  destroy(): void {
    this.reset();
  }

  protected abstract dropEnded(): void;
}
