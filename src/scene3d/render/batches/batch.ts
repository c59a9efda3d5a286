import {
  BufferAttribute,
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
} from 'three';
import { host } from '../../../engine';
import type { Material } from '../materials/material';
import type { Mesh } from '../mesh';
import type { PoseSet } from '../pose-set';
import { type LookValue, writeLook } from '../shaders/look-slots';
import { Shader } from '../shaders/shader';
import { depthOnly } from './depth-only';
import type { Drawn, PassObject } from './drawn';
import { freeInstances } from './free-instances';
import { instanceInputs, LOOK_AT, PLAIN_STRIDE, POSED_STRIDE, writeRows } from './instance-layout';
import { MaterialPasses } from './pass-set';

/** Instances; room for the crowd behind the first gates, since a buffer that grows takes time from its frame. */
const FIRST_CAPACITY = 64;

/** All instances of one sub-mesh with one material: one draw call for each pass of the material's shader. */
export class Batch implements Drawn {
  count = 0;
  /** Of the nearest instance, for the order of see-through things: they are added from far to near. */
  distance = 0;
  /** The picture that its instances belong to. */
  picture = 0;
  /** Frames since the last draw. */
  idle = 0;
  /** Renderers that kept it ask for a new one. */
  destroyed = false;
  data: Float32Array;

  private readonly geometry = new InstancedBufferGeometry();
  private readonly stride: number;
  private readonly look: readonly LookValue[];
  private readonly filled = { start: 0, count: 0 };
  private buffer!: InstancedInterleavedBuffer;
  private readonly shown: MaterialPasses;

  constructor(
    readonly mesh: Mesh,
    subMesh: number,
    readonly material: Material,
    readonly poses: PoseSet | null,
  ) {
    this.stride = poses ? POSED_STRIDE : PLAIN_STRIDE;
    this.data = new Float32Array(FIRST_CAPACITY * this.stride);
    const shader = Shader.find(material.shaderName);
    this.look = shader?.look ?? [];
    const { start, count } = mesh.subMeshes[subMesh];
    if (host.lacksRanges && start > 0) {
      this.geometry.setIndex(new BufferAttribute(mesh.data.indices.slice(start, start + count), 1));
    } else {
      this.geometry.setIndex(mesh.index);
      this.geometry.setDrawRange(start, count);
    }
    for (const [name, input] of Object.entries(mesh.vertexInputs(poses)))
      this.geometry.setAttribute(name, input);
    if (shader?.reads('a_Hull')) this.geometry.setAttribute('a_Hull', mesh.hull);
    this.attachData();
    this.shown = new MaterialPasses(this.geometry, material, poses, mesh.data.lines);
  }

  get passes(): readonly PassObject[] {
    return this.shown.list;
  }
  get queue(): number {
    return this.shown.queue;
  }

  begin(picture: number): void {
    this.picture = picture;
    this.count = 0;
  }

  /** Adds an instance and tells where its numbers start; the caller may fill in look or pose. */
  add(worldMatrix: ArrayLike<number>, distance: number): number {
    const at = this.count++ * this.stride;
    if (at + this.stride > this.data.length) this.grow();
    this.distance = distance;
    writeRows(worldMatrix, this.data, at);
    return at;
  }

  addLook(material: Material, at: number): void {
    if (this.look.length > 0) writeLook(this.look, material, this.data, at + LOOK_AT);
  }

  /** Hands this frame's instances to the graphics chip. */
  finish(): void {
    this.shown.update();
    if (depthOnly.meshes?.has(this.mesh.id)) {
      for (const { material } of this.passes) material.colorWrite = false;
    }
    this.idle = 0;
    this.geometry.instanceCount = this.count;
    this.filled.count = this.count * this.stride;
    this.buffer.updateRanges.length = 0;
    this.buffer.updateRanges.push(this.filled);
    this.buffer.needsUpdate = true;
  }

  destroy(): void {
    this.destroyed = true;
    this.shown.dispose();
    freeInstances(this.geometry);
  }

  private grow(): void {
    const larger = new Float32Array(this.data.length * 2);
    larger.set(this.data);
    this.data = larger;
    this.attachData();
    // The library remembers how many instances the first buffer had room for.
    Object.assign(this.geometry, { _maxInstanceCount: undefined });
  }

  private attachData(): void {
    this.buffer = new InstancedInterleavedBuffer(this.data, this.stride);
    this.buffer.setUsage(DynamicDrawUsage);
    for (const [name, input] of instanceInputs(this.buffer)) this.geometry.setAttribute(name, input);
  }
}
