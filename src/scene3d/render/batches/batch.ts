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

/** Instances that fit into a new batch: enough for the soldiers early in a level, as enlarging it costs time. */
const FIRST_CAPACITY = 64;

/** All instances of one sub-mesh with one material: one draw call for each pass of the shader. */
export class Batch implements Drawn {
  count = 0;
  /** Distance from the camera to the instance added last, which is the nearest one in a transparent batch. */
  distance = 0;
  /** Number of the `DrawList.begin` call that the instances belong to. Those of earlier calls are outdated. */
  picture = 0;
  /** Frames since the batch was last drawn. */
  idle = 0;
  /** Set once the GPU buffers are freed. Renderers must then request a new batch. */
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

  /** Adds an instance and returns its offset in `data`, where the caller may write material values or a pose. */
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

  /** Prepares this frame's instances for upload to the GPU. */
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
    // Clears the maximum instance count that the graphics library has cached for the old, smaller buffer.
    Object.assign(this.geometry, { _maxInstanceCount: undefined });
  }

  private attachData(): void {
    this.buffer = new InstancedInterleavedBuffer(this.data, this.stride);
    this.buffer.setUsage(DynamicDrawUsage);
    for (const [name, input] of instanceInputs(this.buffer)) this.geometry.setAttribute(name, input);
  }
}
