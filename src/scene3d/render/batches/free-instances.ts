import { type InstancedBufferGeometry, InterleavedBufferAttribute } from 'three';

/** Frees the GPU buffers of one batch. Detaches the mesh's buffers first, as other batches may use them. */
export function freeInstances(geometry: InstancedBufferGeometry): void {
  for (const [name, input] of Object.entries(geometry.attributes)) {
    if (!(input instanceof InterleavedBufferAttribute)) geometry.deleteAttribute(name);
  }
  geometry.setIndex(null);
  geometry.dispose();
}
