import { RESOURCE_FILES, resourcePath } from '../../src/content/registry';
import { Vec3 } from '../../src/engine';
import { ParticleMerge } from '../../src/framework';
import { Node3D, ParticleEmitter } from '../../src/scene3d';
import { loadTree, Studio } from './studio';
import { entry, stripOf, type Tab } from './tab';
import { showTrails } from './trail-strips';

const ids = RESOURCE_FILES.filter(([, , file]) => file.startsWith('effects/')).map(([id]) => id);

/** Effects that fly along with a bullet. */
const FLYING = [6005, 6007, 6009, 6011];
/** Effects that the game shows in front of the camera instead of on the ground. */
const FAR = [6001, 6101];
/** Longer effects: their frames are 100 ms apart by default, not 33. */
const SLOW = [...FAR, 6014];
const TOWER = 6201;
const FRAME = 1 / 60;

/**
 * Shows each effect as a strip of frames. Query parameters:
 * - `id`: the effects to show, separated by commas
 * - `step`: milliseconds between two frames
 * - `count`, `size`: number of frames, and the width of each
 * - `copies`: number of copies of each effect; the captions then show the draw calls
 * - `trails`: also shows the trails, which are otherwise left out when `id` is given
 */
export const effectsTab: Tab = {
  name: 'effects',
  async show(area, query) {
    const chosen = query.get('id')?.split(',').map(Number) ?? ids;
    const number = (name: string, usual: number) => Number(query.get(name) ?? usual);
    const studio = new Studio();
    const ground = await loadTree(resourcePath(4001));
    if (ground) {
      ground.getChildAt(1).active = false;
      studio.scene.addChild(ground);
    }
    const soldier = await loadTree(resourcePath(1001));
    for (const id of chosen) {
      const effect = await loadTree(resourcePath(id));
      if (!effect) continue;
      aim(studio, id);
      fillBursts(effect);
      soldier!.transform.localScale = id === TOWER ? new Vec3(0.22, 0.22, 0.22) : new Vec3(1.8, 1.8, 1.8);
      if (soldier && !FLYING.includes(id) && !FAR.includes(id)) studio.scene.addChild(soldier);
      const copies = number('copies', 1);
      const shown = copies > 1 ? crowd(effect, copies) : effect;
      studio.picture(8, 8);
      const others = studio.draws;
      const step = number('step', SLOW.includes(id) ? 100 : 33);
      const [pictures, draws] = strip(studio, shown, id, step, number('count', 10), number('size', 150));
      const figures = copies > 1 ? `: ${copies} copies, ${draws - others} draws` : '';
      entry(area, `${id} ${effect.name}${figures}`, pictures);
      shown.removeSelf();
      soldier?.removeSelf();
    }
    if (!query.has('id') || query.has('trails')) await showTrails(area, studio, number('size', 150));
  },
};

/** Gives every burst its maximum number of particles; in the game it can be smaller. */
function fillBursts(node: Node3D): void {
  for (const burst of node.getComponent(ParticleEmitter)?.settings.bursts ?? []) burst.min = burst.max;
  node.children.forEach(fillBursts);
}

/** Rows of copies of an effect, made by `ParticleMerge` as in the game's pools. */
function crowd(effect: Node3D, count: number): Node3D {
  const holder = new Node3D();
  const root = ParticleMerge.makeRoot(effect, count);
  for (let i = 0; i < count; i++) {
    const copy = holder.addChild(ParticleMerge.addInstance(root));
    copy.transform.localPosition = new Vec3((i % 4) * 1.6 - 2.4, 0, Math.floor(i / 4) * 1.6 - 1.6);
  }
  return holder;
}

function aim(studio: Studio, id: number): void {
  if (id === TOWER) studio.look(new Vec3(0, 0.4, 4), new Vec3(0, 0.25, 0), 18);
  else if (FAR.includes(id)) studio.look(new Vec3(0, 2, 15), new Vec3(0, 2, 0), 60);
  else studio.look(new Vec3(0, 11, -8), new Vec3(0, 1, 0), 32);
}

/** Strip of frames, and the highest number of draw calls in one of them. */
function strip(
  studio: Studio,
  effect: Node3D,
  id: number,
  step: number,
  count: number,
  size: number,
): [HTMLCanvasElement, number] {
  const height = FAR.includes(id) ? Math.round(size * 1.78) : size;
  const flies = FLYING.includes(id);
  effect.transform.localPosition = new Vec3(flies ? 3.5 : 0, flies ? 1 : FAR.includes(id) ? 2 : 0, 0);
  if (id === TOWER) effect.transform.localPosition = new Vec3(0, 0.3, 0.5);
  studio.scene.addChild(effect);
  let time = 0;
  let draws = 0;
  const pictures = stripOf(count, size, height, (i) => {
    for (const until = (i + 0.5) * step * 0.001; time < until; time += FRAME) {
      studio.scene.runAnimators(FRAME);
      if (flies) effect.transform.localPositionX -= 15 * FRAME;
    }
    const picture = studio.picture(size, height);
    draws = Math.max(draws, studio.draws);
    return picture;
  });
  return [pictures, draws];
}
