import { Vec3, Vec4 } from '../../src/engine';
import { Sh, ShTA0, TrailSmokeShader } from '../../src/framework';
import { LineNode, type Material, type Node3D, PlainMaterial, TrailNode } from '../../src/scene3d';
import type { Studio } from './studio';
import { entry, stripOf } from './tab';

const FRAME = 1 / 60;
const COLORS: [number, number, number, number][] = [
  [1, 0.85, 0.2, 1],
  [1, 0.3, 0.1, 0.8],
  [0.6, 0.1, 0.4, 0],
];

/** Trail materials, with the names shown on the page. */
async function materials(): Promise<[string, Material][]> {
  await new Promise<void>((done) => Sh.loadSources(null, done));
  for (const type of [TrailSmokeShader, ShTA0]) type.init();
  const fire = Object.assign(new ShTA0(), { _EdgeColor: [1, 0.8, 0.2, 0], _NoisePanner: [0.4, 0, 0, 0] });
  return [
    ['trail', PlainMaterial.of('Trail')],
    ['TrailSmokeShader', new TrailSmokeShader()],
    ['ShTA0', fire],
  ];
}

/** Shows each kind of trail behind a node that flies a loop, then the loop as a plain line. */
export async function showTrails(area: HTMLElement, studio: Studio, size: number): Promise<void> {
  studio.look(new Vec3(0, 6, -9), new Vec3(0, 1, 0), 40);
  for (const [name, material] of await materials()) {
    const node = new TrailNode();
    Object.assign(node.trail, { time: 0.7, width: 0.6, colors: COLORS });
    node.trail.sharedMaterials = [material];
    place(node, 0);
    studio.scene.addChild(node);
    let frame = 0;
    const strip = stripOf(6, size, size, (at) => {
      while (frame < (at + 1) * 12) {
        place(node, ++frame * FRAME);
        studio.scene.runAnimators(FRAME);
      }
      return studio.picture(size, size);
    });
    entry(area, name, strip);
    node.removeSelf();
  }
  const node = new LineNode();
  const way = Array.from({ length: 60 }, (_, i) => loop(i * FRAME));
  node.line.set(way, new Vec4(0.8, 0.1, 0.5, 1));
  studio.scene.addChild(node);
  entry(area, 'line', studio.picture(size, size));
  node.removeSelf();
}

const loop = (time: number): Vec3 =>
  new Vec3(Math.cos(time * 5) * 3, 1 + Math.sin(time * 7), Math.sin(time * 5) * 2);

function place(node: Node3D, time: number): void {
  node.transform.localPosition = loop(time);
}
