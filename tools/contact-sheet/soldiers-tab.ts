import { resourcePath } from '../../src/content/registry';
import { SOLDIER_MODELS } from '../../src/content/soldiers/models';
import { animatorStates, clipsOf } from '../../src/content/soldiers/states';
import { Vec3 } from '../../src/engine';
import { Animator, type Node3D, SkinnedRenderer } from '../../src/scene3d';
import { loadTree, Studio } from './studio';
import { entry, type Tab } from './tab';

const idsIn = (query: URLSearchParams) => query.get('id')?.split(',').map(Number);
const pathOf = (id: number, name: string) => resourcePath(id) ?? `res/far/soldiers/${name}.lh`;

/**
 * `id` picks soldiers, `size` is that of their pictures. `view` is "figures" (front, back, as an enemy), "clips" (each clip, or those that `clip` names, as a strip of frames, seen from `turn` degrees) or
 * "game" (as the running player sees them).
 */
export const soldiersTab: Tab = {
  name: 'soldiers',
  async show(area, query) {
    const ids = idsIn(query);
    const models = SOLDIER_MODELS.filter(({ id }) => !ids || ids.includes(id));
    const studio = new Studio();
    const view = query.get('view') ?? 'figures';
    if (view === 'game') return showGame(area, studio, models);
    for (const model of models) {
      const figure = await loadTree(pathOf(model.id, model.name));
      if (!figure) {
        entry(area, `${model.id} is missing`, document.createElement('canvas'));
        continue;
      }
      studio.scene.addChild(figure);
      if (view === 'clips') showClips(area, studio, figure, model, query);
      else showSides(area, studio, figure, model, Number(query.get('size') ?? 250));
      figure.removeSelf();
    }
  },
};

type Model = (typeof SOLDIER_MODELS)[number];

function showSides(
  area: HTMLElement,
  studio: Studio,
  figure: Node3D,
  { id, name }: Model,
  size: number,
): void {
  play(figure, 'idle', 0.3);
  const looks: [string, number, boolean][] = [
    [`${id} ${name}`, 24, false],
    ['back', 205, false],
    ['enemy', -28, true],
  ];
  for (const [caption, turn, isEnemy] of looks) {
    if (isEnemy) paintEnemy(figure);
    const angle = (turn * Math.PI) / 180;
    studio.look(new Vec3(Math.sin(angle) * 7, 2.6, Math.cos(angle) * 7), new Vec3(0, 1.22, 0), 24);
    // From the viewer's side, as every mode has it.
    studio.shine(-Math.sin(angle + 0.5) * 0.65, -0.75, -Math.cos(angle + 0.5) * 0.65);
    entry(area, caption, studio.picture(size, Math.round(size * 1.1)));
  }
}

function showClips(
  area: HTMLElement,
  studio: Studio,
  figure: Node3D,
  model: Model,
  query: URLSearchParams,
): void {
  const only = query.get('clip')?.split(',');
  const size = Number(query.get('size') ?? 96);
  const count = Math.floor(1540 / size);
  const angle = (Number(query.get('turn') ?? 50) * Math.PI) / 180;
  const step = 1 / 15;
  studio.shine(-Math.sin(angle) * 0.65, -0.75, -Math.cos(angle) * 0.65);
  for (const clip of clipsOf(model)) {
    if (only && !only.includes(clip)) continue;
    const state = animatorStates(model).find((entry) => entry.clip === clip);
    if (!state) continue;
    const strip = document.createElement('canvas');
    strip.width = size * count;
    strip.height = size;
    const context = strip.getContext('2d')!;
    const tall = model.box[1];
    studio.look(
      new Vec3(Math.sin(angle) * tall * 3.4, tall * 1.05, Math.cos(angle) * tall * 3.4),
      new Vec3(0, tall * 0.56, 0),
      30,
    );
    play(figure, 'walk', 0);
    play(figure, clip, 0);
    for (let i = 0; i < count; i++) {
      context.drawImage(studio.picture(size, size), i * size, 0);
      animatorOf(figure).advance(clip === 'run' || clip === 'idle2' ? step / 2 : step);
    }
    entry(area, `${model.id} ${clip}`, strip);
  }
}

/** A crowd from behind, enemies before it, all at the size that a phone shows. */
async function showGame(area: HTMLElement, studio: Studio, models: Model[]): Promise<void> {
  let number = 0;
  const add = async (model: Model, x: number, z: number, isEnemy: boolean) => {
    const figure = await loadTree(pathOf(model.id, model.name));
    if (!figure) return;
    const copy = figure.clone();
    studio.scene.addChild(copy);
    copy.transform.localScale = new Vec3(1.8, 1.8, 1.8);
    copy.transform.localPosition = new Vec3(x, 0, z);
    copy.transform.localRotationEuler = new Vec3(0, isEnemy ? 180 : 0, 0);
    play(copy, isEnemy ? 'idle' : model.id < 2000 ? 'run' : 'idle', number++ * 0.11);
    if (isEnemy) paintEnemy(copy);
  };
  const [first] = models;
  for (let i = 0; i < 14; i++) await add(first, ((i * 7) % 5) * 1.2 - 2.4, ((i * 3) % 4) * 1.3 - 2, false);
  for (const [i, model] of models.entries())
    await add(model, (i % 6) * 2.1 - 5.2, 7 + Math.floor(i / 6) * 4.2, true);
  studio.look(new Vec3(0, 7.4816, -12.2843), new Vec3(0, 2, 2), 60);
  entry(area, 'Home run, 375 x 667', studio.picture(375, 667));
  studio.look(new Vec3(0, 21.16, 1.5), new Vec3(0, 0, 10), 60);
  entry(area, 'Home finish', studio.picture(375, 667));
}

function animatorOf(figure: Node3D): Animator {
  return figure.getChildAt(0).getComponent(Animator)!;
}

function play(figure: Node3D, state: string, time: number): void {
  const animator = animatorOf(figure);
  animator.play(state);
  animator.advance(time);
}

/** As the game marks the other side. */
function paintEnemy(figure: Node3D): void {
  const renderer = figure.getChildAt(0).getChildAt(1).getComponent(SkinnedRenderer)!;
  const [skin] = renderer.materials;
  skin.setVector('_RimColor', [1, 0, 0, 0]);
  skin.setNumber('_RimPower', 0.8);
  skin.setNumber('_RimOffset', 0.2);
  skin.setDefine('_IsUseNormalMap', true);
}
