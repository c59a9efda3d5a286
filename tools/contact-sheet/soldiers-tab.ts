import { FIRST_LEVEL, resourcePath } from '../../src/content/registry';
import { STAGES } from '../../src/content/scenes/stages';
import { SOLDIER_MODELS } from '../../src/content/soldiers/models';
import { animatorStates, clipsOf } from '../../src/content/soldiers/states';
import { Vec3 } from '../../src/engine';
import { SOLDIER_SIZE } from '../../src/game/modes/home/roles/soldier-size';
import { changeEnemyMat } from '../../src/game/shared/soldier-looks';
import { Animator, type Node3D, type Scene3D } from '../../src/scene3d';
import { showOnly } from './home-stage';
import { loadTree, Studio } from './studio';
import { entry, stripOf, type Tab } from './tab';
import { takeShot } from './take-shot';

const BACKDROP = 4001;

const idsIn = (query: URLSearchParams) => query.get('id')?.split(',').map(Number);

/**
 * Shows soldiers. Query parameters:
 * - `id`: the soldiers to show, separated by commas
 * - `size`: width of the pictures in pixels
 * - `view=figures` (default): each soldier from the front, from the back, and as an enemy
 * - `view=clips`: a strip of frames for each animation clip, or only for those in `clip`, seen from `turn` degrees
 * - `view=game`: the soldiers in the first level, as seen during the run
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
      const figure = (await loadTree(resourcePath(model.id)))?.clone();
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
    if (isEnemy) changeEnemyMat(figure);
    const angle = (turn * Math.PI) / 180;
    studio.look(new Vec3(Math.sin(angle) * 7, 2.6, Math.cos(angle) * 7), new Vec3(0, 1.22, 0), 24);
    // The light shines from near the camera, as in all modes.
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
    const tall = model.box[1];
    studio.look(
      new Vec3(Math.sin(angle) * tall * 3.4, tall * 1.05, Math.cos(angle) * tall * 3.4),
      new Vec3(0, tall * 0.56, 0),
      30,
    );
    play(figure, 'walk', 0);
    play(figure, clip, 0);
    const strip = stripOf(count, size, size, () => {
      const picture = studio.picture(size, size);
      animatorOf(figure).advance(clip === 'run' || clip === 'idle2' ? step / 2 : step);
      return picture;
    });
    entry(area, `${model.id} ${clip}`, strip);
  }
}

/** Shows the first level: a crowd of the first selected soldier, and all selected ones as enemies in front of it. */
async function showGame(area: HTMLElement, studio: Studio, models: Model[]): Promise<void> {
  const [home] = STAGES;
  const scene = (await loadTree(resourcePath(home.id))) as Scene3D;
  scene.running = true;
  for (const id of [BACKDROP, FIRST_LEVEL.runner]) {
    const tree = await loadTree(resourcePath(id));
    if (!tree) continue;
    if (id === BACKDROP) showOnly(tree, 0);
    scene.addChild(tree);
  }
  let number = 0;
  const add = async (model: Model, x: number, z: number, isEnemy: boolean) => {
    const figure = (await loadTree(resourcePath(model.id)))?.clone();
    if (!figure) return;
    scene.addChild(figure);
    figure.transform.localScale = new Vec3(SOLDIER_SIZE);
    figure.transform.localPosition = new Vec3(x, 0, z);
    figure.transform.localRotationEuler = new Vec3(0, isEnemy ? 180 : 0, 0);
    play(figure, isEnemy || model.id > 2000 ? 'idle' : 'run', number++ * 0.11);
    if (isEnemy) changeEnemyMat(figure);
  };
  // Staggered rows, as in the game's crowd.
  for (let row = 0; row < 5; row++)
    for (let i = 0; i < 3 + (row % 2); i++)
      await add(models[0], (i - 1 - (row % 2) / 2) * 1.8, 3 - row * 1.56, false);
  for (const [i, model] of models.entries())
    await add(model, (i % 4) * 2.1 - 3.2, 9 + Math.floor(i / 4) * 3.6, true);
  for (const shot of home.shots.slice(0, 2))
    entry(area, 'Home', studio.picture(375, 667, scene, takeShot(scene, shot)));
}

function animatorOf(figure: Node3D): Animator {
  return figure.getChildAt(0).getComponent(Animator)!;
}

function play(figure: Node3D, state: string, time: number): void {
  const animator = animatorOf(figure);
  animator.play(state);
  animator.advance(time);
}
