import type { MeshSource, Triple } from '../../../scene3d';
import { turned } from '../../kit/turns';
import { plus, times } from '../../kit/vectors';
import { DESIGNS } from '../designs';
import { SECOND_GRIPS } from '../designs/design';
import type { Palette } from '../look/palette';
import type { SoldierModel } from '../models';
import { POSED_BONES } from '../motion/joints';
import { placeBones, seenFrom } from '../motion/rig';
import { STANCES } from '../motion/stances';
import { Swing } from '../motion/swing';
import { Figure } from '../parts/figure';

/** Corner of a triangle, in the model's space. */
interface Corner {
  at: Triple;
  normal: Triple;
  uv: [u: number, v: number];
}

export interface Triangle {
  corners: [Corner, Corner, Corner];
  material: string;
}

/** Triangles of a soldier in his resting pose, with his weapon. `palettes` has one entry for each of the `slots`. */
export function posedFigure(model: SoldierModel, palettes: Palette[]): Triangle[] {
  const { stance, build, weapon } = DESIGNS[model.name];
  const placement = placeBones(STANCES[stance], SECOND_GRIPS[stance] ?? null);
  new Swing().follow(placement, 0);
  const pose = (
    { positions, normals, uvs, boneIndices, secondWeights }: MeshSource,
    vertex: number,
  ): Corner => {
    const read = (list: ArrayLike<number>): Triple => [0, 1, 2].map((i) => list[vertex * 3 + i]) as Triple;
    const [point, normal] = [read(positions), read(normals)];
    const bones = [0, 1].map((i) => POSED_BONES[boneIndices![vertex * 2 + i]]);
    const shares = [1 - secondWeights![vertex], secondWeights![vertex]];
    const mixed = (of: (bone: string) => Triple) =>
      plus(times(of(bones[0]), shares[0]), times(of(bones[1]), shares[1]));
    return {
      at: mixed((bone) => seenFrom(placement.get(bone)!, bone, point)),
      normal: mixed((bone) => turned(normal, placement.get(bone)!.turn)),
      uv: [uvs![vertex * 2], uvs![vertex * 2 + 1]],
    };
  };
  const trianglesOf = (figure: Figure, materials: string[]): Triangle[] => {
    const mesh = figure.mesh.source;
    let start = 0;
    return (mesh.subMeshes ?? []).flatMap((count, slot) => {
      const first = start;
      start += count;
      return Array.from({ length: count / 3 }, (_, i): Triangle => {
        const corner = (at: number) => pose(mesh, mesh.indices[first + i * 3 + at]);
        return { corners: [corner(0), corner(1), corner(2)], material: materials[slot] };
      });
    });
  };
  const figure = new Figure(model.name, palettes, 1);
  build(figure);
  const triangles = trianglesOf(figure, model.slots);
  if (!model.weapon || !weapon) return triangles;
  const held = new Figure(model.name, [palettes[model.slots.indexOf(model.weapon)]], 1);
  weapon(held);
  return [...triangles, ...trianglesOf(held, [model.weapon])];
}
