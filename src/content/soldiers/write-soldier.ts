import { BONE_STRIDE, encodeMesh, encodePoses } from '../../scene3d';
import type { ContentOutput } from '../kit/content-group';
import { writeTree } from '../kit/tree';
import { CONTENT_GROUPS, groupFolder } from '../registry';
import type { SoldierModel } from './models';
import { BONE_NAMES } from './skeleton/bones';
import { soldierTree } from './soldier-tree';
import { animatorStates, clipsOf } from './states';

export function writeSoldier(model: SoldierModel, output: ContentOutput): void {
  const group = CONTENT_GROUPS.find(({ index }) => index === model.group)!;
  const folder = `${groupFolder(group.name)}soldiers/`;
  const { name } = model;
  const files = {
    mesh: `${name}.mesh`,
    poses: `${name}.poses`,
    weaponMesh: `${name}-weapon.mesh`,
    material: (material: string) => `materials/${material}.lmat`,
  };
  output.write(folder + files.mesh, encodeMesh(greyBox(model)));
  if (model.weapon)
    output.write(folder + files.weaponMesh, encodeMesh(greyBox({ ...model, slots: [''], box: [0.2, 1] })));
  output.write(folder + files.poses, encodePoses(stillPoses(model)));
  for (const slot of new Set(model.slots)) {
    output.json(folder + files.material(slot), { type: 'ToonLite1', name: slot });
  }
  writeTree(output, `${folder}${name}.lh`, soldierTree(model, animatorStates(model), files));
}

function stillPoses(model: SoldierModel) {
  const rest = BONE_NAMES.flatMap(() => [0, 0, 0, 1, 0, 0, 0]);
  const clips = clipsOf(model).map((name) => ({ name, loop: true, length: 1, frames: rest }));
  if (rest.length !== BONE_NAMES.length * BONE_STRIDE) throw new Error('torn');
  return { name: model.name, bones: BONE_NAMES, rest, clips };
}

function greyBox({ name, box: [width, height], slots }: SoldierModel) {
  const positions: number[] = [];
  const normals: number[] = [];
  const indices: number[] = [];
  const subMeshes: number[] = [];
  slots.forEach((_slot, slot) => {
    const start = indices.length;
    for (let axis = 0; axis < 3; axis++)
      for (const side of [-1, 1]) {
        const first = positions.length / 3;
        for (const [u, v] of [
          [-1, -1],
          [1, -1],
          [1, 1],
          [-1, 1],
        ]) {
          const corner = [0, 0, 0];
          corner[axis] = side;
          corner[(axis + 1) % 3] = u * side;
          corner[(axis + 2) % 3] = v;
          const k = slot === 0 ? 1 : 0.4;
          positions.push(
            (corner[0] * width * k) / 2,
            ((corner[1] + 1) * height * k) / 2,
            (corner[2] * width * k) / 2 + (1 - k) * width,
          );
          normals.push(...[0, 1, 2].map((i) => (i === axis ? side : 0)));
        }
        indices.push(first, first + 1, first + 2, first, first + 2, first + 3);
      }
    subMeshes.push(indices.length - start);
  });
  const boneIndices = new Array((positions.length / 3) * 2).fill(0);
  return { name, positions, normals, indices, subMeshes, bones: [BONE_NAMES[0]], boneIndices };
}
