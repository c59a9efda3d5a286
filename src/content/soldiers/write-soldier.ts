import { encodeMesh, encodePoses } from '../../scene3d';
import type { ContentOutput } from '../kit/content-group';
import { jpg } from '../kit/picture';
import { writeTree } from '../kit/tree';
import { CONTENT_GROUPS, groupFolder } from '../registry';
import { DESIGNS } from './designs';
import { type Design, SECOND_GRIPS } from './designs/design';
import { drawLitSphere, LIT_SPHERES, type LitSphere } from './look/lit-spheres';
import { Palette } from './look/palette';
import { skinPictures } from './look/skin-pictures';
import { toonMaterial } from './look/toon-materials';
import { SOLDIER_MODELS, type SoldierModel } from './models';
import { bakePoses } from './motion/bake';
import { motionsFor } from './motion/clips';
import { Figure } from './parts/figure';
import { soldierTree } from './soldier-tree';
import { animatorStates, clipsOf } from './states';

/** Folder of the soldiers in a content group. */
const folderOf = (group: number): string =>
  `${groupFolder(CONTENT_GROUPS.find(({ index }) => index === group)!.name)}soldiers/`;
/** Relative path from a soldier's model file to the soldiers' folder of any content group. */
const fromModels = (group: number): string => `../../${folderOf(group).split('/').slice(1).join('/')}`;
/** Relative path from a soldier's material file to a matcap texture, which is in content group 3 ("start"). */
const fromMaterials = (sphere: LitSphere): string => `../${fromModels(3)}lit/${LIT_SPHERES[sphere]}.jpg`;

export async function writeSoldier(model: SoldierModel, output: ContentOutput): Promise<void> {
  const { name, weapon, like } = model;
  const folder = folderOf(model.group);
  const design = DESIGNS[name];
  const shape = SOLDIER_MODELS.find((other) => other.name === (like ?? name))!;
  const meshFolder = like ? fromModels(shape.group) : '';
  const files = {
    mesh: `${meshFolder}${shape.name}.mesh`,
    poses: `${meshFolder}${shape.name}.poses`,
    weaponMesh: `${meshFolder}${shape.name}-weapon.mesh`,
    material: (material: string) => `materials/${material}.lmat`,
  };
  const palettes = palettesOf(model, design);
  if (!like) writeShape(model, design, palettes, output, folder);
  for (const material of new Set([...model.slots, ...(weapon ? [weapon] : [])])) {
    const palette = palettes[model.slots.indexOf(material)];
    for (const [ending, svg] of skinPictures(material, palette, design))
      output.write(`${folder}textures/${material}${ending}.jpg`, await jpg(svg, 92));
    const file = toonMaterial(material, `../textures/${material}`, fromMaterials);
    output.json(folder + files.material(material), file);
  }
  writeTree(output, `${folder}${name}.lh`, soldierTree(model, animatorStates(model), files));
}

/** Writes the matcap textures, which the soldiers of all groups share. */
export async function writeLitSpheres(output: ContentOutput): Promise<void> {
  for (const [name, file] of Object.entries(LIT_SPHERES))
    output.write(`${folderOf(3)}lit/${file}.jpg`, await jpg(drawLitSphere(name as LitSphere), 90));
}

function writeShape(
  model: SoldierModel,
  design: Design,
  palettes: Palette[],
  output: ContentOutput,
  folder: string,
): void {
  const { name } = model;
  const { size, stance } = design;
  const figure = new Figure(name, palettes, size);
  design.build(figure);
  output.write(`${folder}${name}.mesh`, encodeMesh(figure.mesh.source));
  if (model.weapon && design.weapon) {
    const weapon = new Figure(`${name}-weapon`, [palettes[model.slots.indexOf(model.weapon)]], size);
    design.weapon(weapon);
    output.write(`${folder}${name}-weapon.mesh`, encodeMesh(weapon.mesh.source));
  }
  const motions = motionsFor(clipsOf(model), stance, model.blow / 1000);
  output.write(
    `${folder}${name}.poses`,
    encodePoses(bakePoses(name, motions, size, SECOND_GRIPS[stance] ?? null)),
  );
}

/** Palette of each material slot. Slots with the same material share one. */
export function palettesOf({ slots }: SoldierModel, { colors }: Design): Palette[] {
  const names = [...new Set(slots)];
  const palettes = names.map((_name, i) => new Palette(colors[i]));
  return slots.map((slot) => palettes[names.indexOf(slot)]);
}
