import { MeshBuilder } from '../../src/content/kit/shapes/mesh-builder';
import { ball, softBox } from '../../src/content/kit/shapes/primitives';
import { resourcePath } from '../../src/content/registry';
import { Vec3 } from '../../src/engine';
import {
  BPEdgeLightShader,
  BPOutLineShader,
  BPShader,
  Sh,
  ToonWater2,
  TR3,
  toonClasses,
} from '../../src/framework';
import { type Material, type Mesh, MeshRenderer, Node3D, PlainMaterial } from '../../src/scene3d';
import { meshOf, showMesh } from './show-mesh';
import { loadTree, Studio } from './studio';
import { entry, type Tab } from './tab';

type Values = Record<string, number | number[] | boolean>;

const EDGE: Values = { _OutlineColor: [0.1, 0.2, 0.9, 1], _OutlineWidth: 0.03 };
const HIDDEN: Values = { _OccFillColor: [0.2, 0.5, 1, 1], _OccOutlineColor: [1, 1, 1, 1] };

/** Values for a second picture of each class, next to the one with its defaults. */
const CHANGED: Record<string, Values> = {
  ToonLite1: { _IsUseNormalMap: true, _RimColor: [1, 0, 0, 0], _RimPower: 0.8, _RimOffset: 0.2 },
  ToonLite2: { _IsDissolve: true, _DissolveAmount: 0.45, _EmissionColor: [1, 0.6, 0.1, 0] },
  ToonGlass: { _BaseTint: [0.3, 0.8, 1, 0.35], _IsUseNormalMap: true },
  ToonJade: {
    _BaseTint: [0.35, 0.85, 0.6, 0],
    _RefractionColorLight: [0.9, 1, 0.7, 0],
    _IsUseNormalMap2: true,
  },
  BPShader: { u_LightEnable: false },
  BPOutLineShader: { u_OutlineColor: [1, 0.9, 0.2, 1] },
  BPEdgeLightShader: { u_EdgeColor: [1, 0.2, 0.1, 1], u_InnerColor: [0, 0.1, 0.3, 1] },
  ToonWater1: { _WaveScale: 2.5, _WaveHeight: 1.2 },
  ToonWater2: { _RefrColor: [0.7, 1, 0.95, 1] },
  ToonShield: { _ShieldColor: [0.1, 0.5, 1, 0.5], _RimColor: [0.7, 0.95, 1, 1] },
  ToonSkyBox: { _IsFog: true, _FogHeight: 0.3, _Tint: [0.6, 0.45, 0.5, 1] },
  ToonLite1Yarn: { _IsYarnCut: true, _YarnHeight: 1.3, _YarnInner: 0.12, _YarnCutColor: [1, 0.4, 0.5, 1] },
  ToonLite1Water: {
    _HightRemap: [0, 2.4, 1, 0],
    _ViewTexBColor: [0.1, 0.55, 1, 1],
    _ViewTexBackB_Color: [0.5, 0.85, 1, 1],
    _ViewTexAColor: [0.8, 0.95, 1, 1],
    _IsWaterLine: true,
  },
};

const GROUNDS = ['ToonWater1', 'ToonWater2'];

/**
 * Shows each toon material class with its defaults and with changed values. Query: `name` selects classes by a part of
 * their name.
 */
export const variantsTab: Tab = {
  name: 'variants',
  async show(area, query) {
    const size = Number(query.get('size') ?? 220);
    const studio = new Studio();
    await new Promise<void>((done) => Sh.loadSources(null, done));
    studio.scene.fogColor = new Vec3(0.87, 0.97, 1);
    const soldier = (await loadTree(resourcePath(1001)))!;
    const [round, flat, wall] = [shape(ball(1, 32, 20)), pond(), block()];
    for (const type of [...toonClasses, BPShader, BPOutLineShader, BPEdgeLightShader]) {
      if (!type.n.includes(query.get('name') ?? '')) continue;
      type.init();
      for (const isPlain of [true, false]) {
        const material = new type();
        const isSky = type.n === 'ToonSkyBox';
        const isGround = GROUNDS.includes(type.n);
        const node = isSky || isGround || type.n === 'ToonShield' ? new Node3D() : soldier.clone();
        if (isGround) showMesh(node, flat, material);
        else if (type.n === 'ToonShield') showMesh(node, round, material);
        else if (!isSky) dress(node, material, type.n);
        if (!isPlain) Object.assign(material, valuesOf(type.n));
        studio.scene.addChild(node);
        studio.scene.skyMaterial = isSky ? material : null;
        studio.camera.clearFlag = isSky ? 1 : 0;
        if (type.n.endsWith('X')) studio.scene.addChild(wall);
        if (isGround || isSky)
          studio.look(new Vec3(0, 1.6, 3.4), new Vec3(0, isSky ? 1.8 : 0, 0), isSky ? 70 : 40);
        else if (type.n === 'ToonShield') studio.look(new Vec3(0, 1, 5), new Vec3(0, 0, 0), 30);
        else studio.look(new Vec3(2, 3.4, 6), new Vec3(0, 0.95, 0), 20);
        if (type === ToonWater2 && !isPlain) letThrough(node, studio);
        studio.scene.time = 0.4;
        studio.scene.runAnimators(0.3);
        entry(area, isPlain ? type.n : 'changed', studio.picture(size, size));
        node.removeSelf();
        wall.removeSelf();
      }
    }
  },
};

const valuesOf = (name: string): Values => CHANGED[name] ?? (name.endsWith('X') ? HIDDEN : EDGE);

/** Adds a ball below the water, which must be visible through it. */
function letThrough(water: Node3D, studio: Studio): void {
  const stone = PlainMaterial.of('Lit');
  stone.setVector('albedoColor', [1, 0.5, 0.2, 1]);
  const sunk = water.addChild(new Node3D());
  showMesh(sunk, shape(ball(0.5, 24, 12)), stone);
  ToonWater2.camera = studio.camera;
  ToonWater2.actGrabPass(water);
}

/** Shows a material on the soldier, keeping the soldier's own colours if the class supports them. */
function dress(figure: Node3D, material: Material, name: string): void {
  const renderer = TR3.Find(figure, 'player')!.getComponent(MeshRenderer)!;
  const isLite = name.startsWith('ToonLite');
  if (name.startsWith('BP'))
    material.setTexture('albedoTexture', renderer.sharedMaterial!.values.getTexture('_BaseColor'));
  if (isLite) renderer.sharedMaterial!.cloneTo(material);
  renderer.sharedMaterials = [material];
}

function shape(form: ReturnType<typeof ball>): Mesh {
  const builder = new MeshBuilder('shape');
  builder.add(form);
  return meshOf(builder.source);
}

function pond(): Mesh {
  const source = {
    name: 'pond',
    positions: [-1.5, 0, 1.5, 1.5, 0, 1.5, 1.5, 0, -1.5, -1.5, 0, -1.5],
    normals: [0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 1, 0],
    uvs: [0, 0, 1, 0, 1, 1, 0, 1],
    indices: [0, 1, 2, 0, 2, 3],
  };
  return meshOf(source);
}

/** Wall that hides the lower half of a figure. */
function block(): Node3D {
  const wall = new Node3D();
  const stone = PlainMaterial.of('Lit');
  stone.setVector('albedoColor', [0.75, 0.7, 0.65, 1]);
  showMesh(wall, shape(softBox([2, 1.3, 0.2], 0.05)), stone);
  wall.transform.localPosition = new Vec3(0.7, 0.65, 1);
  return wall;
}
