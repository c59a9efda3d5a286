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

/** Inputs, uniforms and states of a sprite shader. `values` are the names of uniforms that a subclass adds. */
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
 * Material that draws any number of small sprites in front of one camera, without nodes or meshes. Each sprite is
 * created from one of the `templates`. Field 0 of a template is unused, 1 is the size, 2 to 5 scale and offset of the
 * texture region, 6 to 8 the colour, 9 a factor for the colour. Subclasses define further fields.
 */
export abstract class SpriteMaterial extends TableMaterial {
  static override sceneTime = true;

  templates: number[][] = [];
  protected readonly store = new SpriteStore();
  /** Ids of the sprites that are removed when their animation ends. */
  protected readonly once = new Set<number>();
  private layer: SpriteLayer | null = null;
  private hasChanged = false;

  init(camera: Camera): void {
    this.reset();
    this.layer = camera.addComponent(SpriteLayer);
    this.layer.step = () => this._upS3DPost();
  }

  /** Time of the camera's scene in seconds. */
  protected get time(): number {
    return this.layer?.owner.scene?.time ?? 0;
  }

  /** Returns the data of a sprite, for the caller to change. Changes are visible from the next frame on. */
  protected write(id: number): Float32Array {
    this.hasChanged = true;
    return this.store.data.subarray(id * SPRITE_SIZE, (id + 1) * SPRITE_SIZE);
  }

  /** Creates a sprite with position, size, texture region and colour. The subclass sets the rest of its data. */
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
  /** Removes the sprites in the list, or all if there is no list. */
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

  /** Removes sprites whose animation has ended, then passes changed data on for drawing. Runs once per frame. */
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
