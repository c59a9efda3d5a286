import { decodeMesh, encodeMesh, type Material, Mesh, MeshRenderer, type Node3D } from '../../src/scene3d';

export const meshOf = (source: Parameters<typeof encodeMesh>[0]): Mesh =>
  new Mesh(decodeMesh(encodeMesh(source)));

export function showMesh(node: Node3D, mesh: Mesh, material: Material): void {
  const renderer = node.addComponent(MeshRenderer);
  renderer.mesh = mesh;
  renderer.sharedMaterials = [material];
}
