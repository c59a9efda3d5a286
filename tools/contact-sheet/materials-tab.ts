import { MeshBuilder } from '../../src/content/kit/shapes/mesh-builder';
import { softBox } from '../../src/content/kit/shapes/primitives';
import { MATERIALS } from '../../src/content/materials/catalog';
import { Vec3 } from '../../src/engine';
import { type Material, type Mesh, Node3D, ParticleEmitter } from '../../src/scene3d';
import { meshOf, showMesh } from './show-mesh';
import { loadFile, Studio } from './studio';
import { entry, type Tab } from './tab';

const LIT = ['Lit', 'Standard'];

/**
 * Shows lit materials on a block and all others on a flat square. Query: `name` selects materials by a part of their
 * path.
 */
export const materialsTab: Tab = {
  name: 'materials',
  async show(area, query) {
    const studio = new Studio();
    const word = query.get('name') ?? '';
    const size = Number(query.get('size') ?? 140);
    const [block, square] = [blockMesh(), squareMesh()];
    for (const { path, file } of MATERIALS) {
      if (file.type === 'SkyBox' || !path.includes(word)) continue;
      const material = await loadFile<Material>(path);
      if (!material) continue;
      const node = new Node3D();
      const isLit = LIT.includes(file.type);
      if (file.type === 'Particle') showParticle(node, material);
      else showMesh(node, isLit ? block : square, material);
      studio.scene.addChild(node);
      studio.scene.runAnimators(0.01);
      if (isLit) studio.look(new Vec3(1.6, 1.9, -3), new Vec3(0, 0, 0), 28);
      else studio.look(new Vec3(0, 0, 3), new Vec3(0, 0, 0), 20);
      entry(area, path.slice('res/'.length).replace('materials/', ''), studio.picture(size, size));
      node.removeSelf();
    }
  },
};

/** Shows the material on a single particle that doesn't move. */
function showParticle(node: Node3D, material: Material): void {
  const emitter = node.addComponent(ParticleEmitter);
  emitter.material = material;
  emitter.settings = {
    lifetime: 100,
    speed: 0,
    looping: false,
    color: [0.2, 0.5, 1, 1],
    bursts: [{ time: 0, min: 1, max: 1 }],
  };
}

function blockMesh(): Mesh {
  const builder = new MeshBuilder('block');
  builder.add(softBox([1, 1, 1], 0.06), {
    uv: ([x, y, z], normal) => {
      const [nx, ny, nz] = normal.map(Math.abs);
      if (ny >= nx && ny >= nz) return [0.5 - x, 0.5 + z];
      return nx > nz ? [0.5 + z, 0.5 + y] : [0.5 - x, 0.5 + y];
    },
  });
  return meshOf(builder.source);
}

function squareMesh(): Mesh {
  const source = {
    name: 'square',
    positions: [-0.5, -0.5, 0, 0.5, -0.5, 0, 0.5, 0.5, 0, -0.5, 0.5, 0],
    normals: [0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 1],
    uvs: [0, 0, 1, 0, 1, 1, 0, 1],
    indices: [0, 1, 2, 0, 2, 3],
  };
  return meshOf(source);
}
