import { resourcePath } from '../../../src/content/registry';
import { frame, loader } from '../../../src/engine';
import { Sh } from '../../../src/framework';
import { Animator, type Node3D, SkinnedRenderer } from '../../../src/scene3d';
import { type Crowd, STEPS } from './crowd';
import { OurCrowd } from './our-crowd';
import { PlainCrowd } from './plain-crowd';

const SOLDIER = 1001;
const FRAME = 1 / 60;

export type CrowdName = 'ours' | 'plain';

declare global {
  interface Window {
    makeCrowds(soldiers: number): Promise<void>;
    /** Draws some frames of a crowd and returns the draw calls of one frame. */
    runCrowd(name: CrowdName, frames: number): Promise<number>;
  }
}

let crowds: Record<CrowdName, Crowd>;

window.makeCrowds = async (soldiers) => {
  // These two calls register the shaders, without which no model can be loaded.
  Sh.IS();
  const ours = new OurCrowd(addCanvas());
  const model = await loadSoldier();
  const figure = model.getChildAt(0);
  const { poses } = figure.getComponent(Animator)!;
  const { mesh } = figure.getChildByName('player')!.getComponent(SkinnedRenderer)!;
  const parentOf = poses!.data.bones.map((bone) => {
    const parent = find(figure, bone)?.parent?.name;
    return parent ? poses!.data.bones.indexOf(parent) : -1;
  });
  ours.fill(model, soldiers);
  crowds = { ours, plain: new PlainCrowd(addCanvas(), soldiers, mesh!.data, poses!.data, parentOf) };
};

window.runCrowd = async (name, frames) => {
  const crowd = crowds[name];
  for (let i = 0; i < frames; i++) {
    await new Promise<void>((done) => {
      requestAnimationFrame(() => {
        for (let k = 0; k < STEPS; k++) crowd.step(FRAME, (i * STEPS + k) * FRAME);
        done();
      });
    });
  }
  return crowd.drawCalls;
};

async function loadSoldier(): Promise<Node3D> {
  loader.formatter.basePath = '../content/';
  // The loader only works while the engine's frames run. Nothing else on this page runs them.
  const frames = setInterval(() => frame.render(), 10);
  const made = await new Promise((done) => loader.load(resourcePath(SOLDIER), done));
  clearInterval(frames);
  return made as Node3D;
}

function addCanvas(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  // Small, since every pixel costs time without a GPU.
  canvas.width = 45;
  canvas.height = 80;
  document.body.append(canvas);
  return canvas;
}

function find(node: Node3D, name: string): Node3D | null {
  for (const child of node.children) {
    const found = child.name === name ? child : find(child, name);
    if (found) return found;
  }
  return null;
}
