/*
 * Draws a line as a mesh of separate segments through the inherited mesh renderer. `set` is where
 * data enters: it copies the colour and the points, replaces the mesh when the number of points
 * has changed, and then writes positions, colours and bounds into the mesh's data. Lines without a
 * material of their own share a single one.
 */
import { Vec3, Vec4, type Xyz } from '../../engine';
import type { MeshData } from '../files/mesh-file';
import { boxAround } from '../files/mesh-packing';
import { MeshRenderer } from '../render/components/mesh-renderer';
import { liveMesh } from '../render/live-mesh';
import { PlainMaterial } from '../render/materials/kinds';
import type { Material } from '../render/materials/material';
import type { Transform } from '../tree/transform';

let ink: Material | null = null;

/** Draws straight lines between consecutive points. */
export class LineRenderer extends MeshRenderer {
  /** True if the points are in world space, false for the node's local space. */
  inWorld = false;
  private places: Vec3[] = [];
  private readonly color = new Vec4(1, 1, 1, 1);

  get points(): readonly Vec3[] {
    return this.places;
  }

  /** Sets the points of the line, as copies. Without `color` the line keeps its colour. */
  set(points: readonly Xyz[], color: Vec4 = this.color): void {
    color.cloneTo(this.color);
    this.places = points.map(({ x, y, z }) => new Vec3(x, y, z));
    // With fewer than two points there is no mesh, so the two steps after this one are skipped.
    if (this.mesh?.data.vertexCount !== points.length) this.makeMesh(points.length);
    if (this.mesh) this.write(this.mesh.data);
    this.mesh?.changed();
  }

  override _cloneTo(other: LineRenderer): void {
    other.inWorld = this.inWorld;
    other.set(this.places, this.color);
    // Comes after `set`, which may have put the shared default material into the clone's empty
    // slots.
    other.sharedMaterials = this.slots.shared();
  }

  protected override get frame(): Transform {
    // Lines with `inWorld` need `runsIn` to be set here.
    return (this.inWorld ? this.runsIn! : this.owner).transform;
  }

  private makeMesh(count: number): void {
    const indices: number[] = [];
    // Three points give the pairs 0, 1 and 1, 2.
    for (let i = 0; i + 1 < count; i++) indices.push(i, i + 1);
    this.mesh = indices.length > 0 ? liveMesh('line', count, indices, true) : null;
    ink ??= PlainMaterial.of('Unlit');
    // Materials that were set earlier survive a change of the point count.
    if (this.slots.list.length === 0) this.sharedMaterials = [ink];
  }

  private write(data: MeshData): void {
    const { positions, colors } = data;
    const { x: r, y: g, z: b, w: a } = this.color;
    this.places.forEach(({ x, y, z }, at) => {
      positions.set([x, y, z], at * 3);
      colors?.set([r * 255, g * 255, b * 255, a * 255], at * 4);
    });
    // The bounds depend on the positions, so they are computed last.
    Object.assign(data, boxAround(positions));
  }
}
