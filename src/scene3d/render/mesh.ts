import { BufferAttribute } from 'three';
import type { MeshData, SubMesh } from '../files/mesh-file';
import { hullNormals } from './hull-normals';
import type { PoseSet } from './pose-set';

let lastId = 0;

/** A mesh that renderers share. It is uploaded to the GPU when it is first drawn. */
export class Mesh {
  readonly id = ++lastId;
  /** Centre of the bounding sphere; `radius` is its radius. */
  readonly center: [number, number, number] = [0, 0, 0];
  radius = 0;
  /** Counts the calls of `changed`. */
  version = 0;

  private feet = -1;
  private readonly inputs: Record<string, BufferAttribute> = {};
  private readonly indices: BufferAttribute;
  private hullInput: BufferAttribute | null = null;
  private readonly skins = new Map<PoseSet, BufferAttribute>();

  constructor(readonly data: MeshData) {
    this.measure();
    this.indices = new BufferAttribute(data.indices, 1);
    this.inputs.a_Position = new BufferAttribute(data.positions, 3);
    this.inputs.a_Normal = new BufferAttribute(data.normals, 4, true);
    if (data.colors) this.inputs.a_Color = new BufferAttribute(data.colors, 4, true);
    this.inputs.a_Uv = pictureInput(data.uvs ?? new Uint16Array(data.vertexCount * 2));
    if (data.uvs1) this.inputs.a_Uv1 = pictureInput(data.uvs1);
  }

  get name(): string {
    return this.data.name;
  }
  get subMeshes(): SubMesh[] {
    return this.data.subMeshes;
  }
  get isSkinned(): boolean {
    return this.data.skin !== null;
  }
  get index(): BufferAttribute {
    return this.indices;
  }

  /** Average distance of the lowest vertices, the feet, from the vertical axis; 0 if none is near the ground. */
  get footprint(): number {
    if (this.feet < 0) this.feet = measureFootprint(this.data);
    return this.feet;
  }

  /** Normals for an outline around the mesh, computed on first use. */
  get hull(): BufferAttribute {
    this.hullInput ??= new BufferAttribute(hullNormals(this.data), 4, true);
    return this.hullInput;
  }

  has(input: string): boolean {
    return input === 'a_Skin' ? this.isSkinned : input in this.inputs;
  }

  /** Vertex attributes by name. With `poses`, also the bones of each vertex, as indices into the bones of `poses`. */
  vertexInputs(poses: PoseSet | null): Record<string, BufferAttribute> {
    return poses ? { ...this.inputs, a_Skin: this.skinFor(poses) } : this.inputs;
  }

  /** Must be called after the vertices in `data` and their bounding box (`min` and `max`) have changed. */
  changed(): void {
    this.version++;
    this.measure();
    for (const name in this.inputs) this.inputs[name].needsUpdate = true;
  }

  private measure(): void {
    const { min, max } = this.data;
    for (let k = 0; k < 3; k++) this.center[k] = (min[k] + max[k]) / 2;
    this.radius = Math.hypot(max[0] - min[0], max[1] - min[1], max[2] - min[2]) / 2;
  }

  private skinFor(poses: PoseSet): BufferAttribute {
    let skin = this.skins.get(poses);
    if (!skin) {
      const places = this.data.bones.map((bone) => Math.max(0, poses.data.bones.indexOf(bone)));
      const packed = this.data.skin!.slice();
      for (let i = 0; i < packed.length; i += 4) {
        packed[i] = places[packed[i]];
        packed[i + 1] = places[packed[i + 1]];
      }
      skin = new BufferAttribute(packed, 4);
      this.skins.set(poses, skin);
    }
    return skin;
  }
}

const pictureInput = (uvs: Float32Array | Uint16Array): BufferAttribute =>
  new BufferAttribute(uvs, 2, uvs instanceof Uint16Array);

/** Vertices below this fraction of the mesh's height count as feet. */
const FEET = 0.12;

function measureFootprint({ positions, max }: MeshData): number {
  let count = 0;
  let squares = 0;
  for (let i = 0; i < positions.length; i += 3) {
    if (positions[i + 1] > max[1] * FEET) continue;
    count++;
    squares += positions[i] ** 2 + positions[i + 2] ** 2;
  }
  return count > 0 ? Math.sqrt(squares / count) : 0;
}
