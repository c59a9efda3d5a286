import { type InstancedBufferGeometry, InterleavedBufferAttribute } from 'three';

/**
 * Takes what a draw has for itself off the graphics chip. The mesh's own data stay: other draws use them, and they go
 * with the last one.
 */
export function freeInstances(geometry: InstancedBufferGeometry): void {
  for (const [name, input] of Object.entries(geometry.attributes)) {
    if (!(input instanceof InterleavedBufferAttribute)) geometry.deleteAttribute(name);
  }
  geometry.setIndex(null);
  geometry.dispose();
}
