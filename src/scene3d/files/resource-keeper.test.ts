import { expect, test } from 'vitest';
import { loader } from '../../engine';
import { MeshRenderer } from '../render/components/mesh-renderer';
import { createMaterial } from '../render/materials/create-material';
import type { Material } from '../render/materials/material';
import { createTexture, type Picture } from '../render/textures';
import { Node3D } from '../tree/node';
import type { MaterialFile } from './material-file';
import { resourceKeeper } from './resource-keeper';

function putMaterial(name: string): Material {
  const texture = createTexture({ width: 1, height: 1 } as Picture);
  const file: MaterialFile = {
    type: 'Unlit',
    name,
    textures: [{ name: 'albedoTexture', path: '', wrap: 'clamp' }],
  };
  const material = createMaterial(file, [texture]);
  loader.put(`${name}.png`, texture);
  loader.put(`${name}.lmat`, material);
  return material;
}

test('resources of loaded node trees are kept, and so are the textures of locked materials', () => {
  const root = new Node3D();
  const gate = root.addChild(new Node3D());
  loader.put('gate.lh', root);
  (gate as Node3D).addComponent(MeshRenderer).sharedMaterials = [putMaterial('gate')];
  putMaterial('digit');
  loader.lock('digit.lmat', true);
  putMaterial('roof');
  loader.keeper = resourceKeeper;
  loader.dropUnused();
  expect(loader.loadedUrls().sort()).toEqual(['digit.lmat', 'digit.png', 'gate.lh', 'gate.lmat', 'gate.png']);
});
