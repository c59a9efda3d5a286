import { axisLength } from '../../../engine';
import { Component } from '../../tree/component';
import type { Transform } from '../../tree/transform';
import type { Batch } from '../batches/batch';
import { type DrawList, LYING_FLAT, type Placer } from '../draw-list';
import type { Drawable } from '../drawable';
import type { Material } from '../materials/material';
import type { Mesh } from '../mesh';
import type { PoseSet } from '../pose-set';
import { MaterialSlots } from './material-slots';

/** A mesh counts as lying flat on the ground if half its height is less than this, in scene units. */
const FLAT = 0.01;

/** Draws a mesh at its node. Nodes with the same mesh and material file share one draw call. */
export class MeshRenderer extends Component implements Drawable, Placer {
  override readonly keep = true;
  /** Shadow settings from content files, without effect: lights cast no shadows in this renderer. */
  castShadow = false;
  receiveShadows = false;
  protected readonly slots = new MaterialSlots();
  private shown: Mesh | null = null;
  private readonly batches: Batch[] = [];

  // Bounding sphere in world space, updated when the node or the mesh has changed.
  private x = 0;
  private y = 0;
  private z = 0;
  private radius = 0;
  private isFlat = false;
  private version = -1;
  private meshVersion = 0;

  get mesh(): Mesh | null {
    return this.shown;
  }
  set mesh(mesh: Mesh | null) {
    this.shown = mesh;
    this.batches.length = 0;
    this.version = -1;
  }

  /** Materials of the sub-meshes. Renderers with the same material files share these objects. */
  get sharedMaterials(): Material[] {
    return this.slots.list;
  }
  set sharedMaterials(list: Material[]) {
    this.slots.list = list.slice();
  }
  get sharedMaterial(): Material | null {
    return this.slots.list[0] ?? null;
  }
  set sharedMaterial(material: Material) {
    this.slots.list = [material, ...this.slots.list.slice(1)];
  }

  /** Materials that belong to this renderer alone. The first read replaces the shared ones by copies. */
  get materials(): Material[] {
    return this.slots.own();
  }
  set materials(list: Material[]) {
    this.sharedMaterials = list;
  }
  get material(): Material | null {
    return this.slots.own(1)[0] ?? null;
  }
  set material(material: Material) {
    this.sharedMaterial = material;
  }

  override onEnable(): void {
    // Forces a new bounding sphere, as the node may have moved to another figure while the renderer was disabled.
    this.version = -1;
    this.owner.scene?.drawables.add(this);
  }
  override _cloneTo(other: MeshRenderer): void {
    other.mesh = this.shown;
    other.slots.list = this.slots.shared();
    other.castShadow = this.castShadow;
    other.receiveShadows = this.receiveShadows;
  }

  collect(list: DrawList): void {
    const mesh = this.shown;
    if (!mesh) return;
    this.follow(mesh);
    if (!list.view.sees(this.x, this.y, this.z, this.radius)) return;
    this.collectSeen(list, mesh, list.view.depth(this.x, this.y, this.z) + (this.isFlat ? LYING_FLAT : 0));
  }

  protected collectSeen(list: DrawList, mesh: Mesh, distance: number): void {
    const { poses } = this;
    const materials = this.slots.list;
    const count = Math.min(mesh.subMeshes.length, materials.length);
    for (let slot = 0; slot < count; slot++) {
      const { drawnAs } = materials[slot];
      let batch = this.batches[slot];
      if (!batch || batch.destroyed || batch.material !== drawnAs || batch.poses !== poses) {
        batch = list.batchFor(mesh, slot, materials[slot], poses);
        this.batches[slot] = batch;
      }
      list.add(this, slot, batch, distance);
    }
  }

  place(batch: Batch, slot: number, distance: number): void {
    const at = batch.add(this.frame.worldMatrix.elements, distance);
    batch.addLook(this.slots.list[slot], at);
  }

  /** Transform that the mesh's vertices are relative to. */
  protected get frame(): Transform {
    return this.owner.transform;
  }
  protected get poses(): PoseSet | null {
    return null;
  }
  /** Factor on the radius of the bounding sphere. Above 1 for meshes with bones, which may move vertices out of it. */
  protected get reach(): number {
    return 1;
  }

  private follow(mesh: Mesh): void {
    const { frame } = this;
    if (frame.version === this.version && mesh.version === this.meshVersion) return;
    this.version = frame.version;
    this.meshVersion = mesh.version;
    const m = frame.worldMatrix.elements;
    const { center, data, radius } = mesh;
    // Destructuring an array would create garbage in every frame.
    const x = center[0];
    const y = center[1];
    const z = center[2];
    this.x = m[0] * x + m[4] * y + m[8] * z + m[12];
    this.y = m[1] * x + m[5] * y + m[9] * z + m[13];
    this.z = m[2] * x + m[6] * y + m[10] * z + m[14];
    const { max } = data;
    const height =
      Math.abs(m[1] * (max[0] - x)) + Math.abs(m[5] * (max[1] - y)) + Math.abs(m[9] * (max[2] - z));
    this.isFlat = height < FLAT;
    this.radius = radius * Math.max(axisLength(m, 0), axisLength(m, 1), axisLength(m, 2)) * this.reach;
  }
}
