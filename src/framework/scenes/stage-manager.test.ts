import { beforeEach, expect, test, vi } from 'vitest';
import { Scene2D, stage } from '../../display';
import { classes, clock, frame, loader, Vec3 } from '../../engine';
import { Camera, ClearFlag, Component, DirectionalLight, Node3D, type Scene3D } from '../../scene3d';
import { FrameMeter } from '../frame/frame-meter';
import { DesignTable } from '../items/design-table';
import { InstancePools } from '../pools/instance-pools';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';
import { openFirstView } from '../start/first-view';
import { FrameworkScene } from './framework-scene';
import { progressAfter } from './load-progress';
import { SceneOpener } from './scene-opener';
import { SpaceStage } from './space-stage';
import { StageManager } from './stage-manager';
import { StageSlot } from './stage-slot';
import { loadTables } from './standard-start';

const { MAIN } = StageSlot;
const ownSky = { name: 'sky' } as unknown as Scene3D['skyMaterial'];

function sceneFile(): FrameworkScene {
  const scene = new FrameworkScene();
  scene.running = false;
  scene.skyMaterial = ownSky;
  for (const [node, name] of [
    [new Camera(), 'Main Camera'],
    [new DirectionalLight(), 'Directional Light'],
  ] as const) {
    node.name = name;
    scene.addChild(node);
  }
  return scene;
}

beforeEach(() => {
  clock.wallClock = () => 1000;
  clock.begin();
  StageManager.cleanTrust(MAIN);
  ResourceRegistry.init({
    m2: {},
    sub: { spc: [10, 'runner', ''] },
    rl: [
      [30000, 10, 'home.ls', 0, 0, 0],
      [1001, 10, 'soldier.lh', 0, 0, 0],
    ],
  });
  loader.put('home.ls', sceneFile());
  loader.put('soldier.lh', new Node3D());
  for (const pools of InstancePools.pools) pools.clear();
  InstancePools.ready.clear();
});

test('replaying a level reuses the scene with its own sky', async () => {
  const record = { rid: 30000, fog: true, fs: 100, fr: 175 };
  expect(StageManager.bu(record, MAIN, null)).toBeNull();
  const build = async () => {
    await InstancePools.g({ id: 30000 });
    StageManager.cleanTrust(MAIN, true, false);
    return StageManager.bu(record, MAIN, null)!;
  };
  const first = await build();
  expect(first.scene3D).toMatchObject({ fog: true, fogStart: 100, fogRange: 175 });
  expect(first.camera).toBeInstanceOf(Camera);
  first.scene3D.skyMaterial = null;
  const second = await build();
  expect(second.scene3D).toBe(first.scene3D);
  expect(second.scene3D.skyMaterial).toBe(ownSky);
  expect(frame.updates).toHaveLength(1);
});

test('the look that one mode gives to a stage is reset for the next mode', async () => {
  await InstancePools.g({ id: 30000 });
  const [ac, lc] = [new Vec3(1, 0, 0), new Vec3(0, 1, 0)];
  const first = StageManager.bu(
    { rid: 30000, ac, lc, li: 3, fp: 50, os: 8, le: new Vec3(0, 170, 0) },
    MAIN,
    null,
  )!;
  const look = ({ scene3D, camera, dl }: SpaceStage) => [
    scene3D.ambientColor.x,
    dl.color.x,
    dl.intensity,
    dl.transform.localRotationEuler.y,
    camera.far,
    camera.orthographic,
  ];
  expect(look(first)).toEqual([1, 0, 3, expect.closeTo(10), 50, true]);
  expect(look(StageManager.bu({ rid: 30000 }, MAIN, null)!)).toEqual([0.5, 1, 1, 0, 1000, false]);
});

test('a stage stops updating when its 2D scene is closed', async () => {
  let updates = 0;
  class Counter extends Component {
    override onUpdate() {
      updates += 1;
    }
  }
  await InstancePools.g({ id: 30000 });
  const screen = new Scene2D();
  const { scene3D } = StageManager.bu({ rid: 30000 }, MAIN, screen)!;
  scene3D.addChild(new Node3D()).addComponent(Counter);
  frame.drawing = false;
  frame.render();
  expect([updates, scene3D.time]).toEqual([1, FrameMeter.fix_d / 1000]);
  screen.close();
  frame.render();
  frame.render();
  expect([updates, frame.updates.length]).toEqual([1, 0]);
});

test('opening an open scene again reuses it, and opening another closes it', () => {
  class Mode extends Scene2D {
    opened: unknown[] = [];
    override onOpened(param?: unknown) {
      this.opened.push(param);
    }
  }
  classes.register('mode', Mode);
  for (const name of ['A.scene', 'B.scene']) {
    loader.put(name, {
      type: 'Scene',
      props: { runtime: 'mode' },
      child: [{ type: 'Panel', props: { var: 'jsUI' } }],
    });
  }
  const open = (name: string, pa?: unknown) => SceneOpener.oS(name, { clo: true, pa, dtw: 1 });
  open('A.scene', 1);
  const a = SceneOpener.findOpenScene('A.scene') as Mode;
  open('A.scene', 2);
  expect(a.opened).toEqual([1, 2]);
  open('B.scene');
  expect(a.destroyed).toBe(true);
  expect(stage.behind.children).toEqual([SceneOpener.findOpenScene('B.scene')]);
  expect(FrameMeter.max_fd).toBe(33);
  clock.clearAll(SceneOpener.findOpenScene('B.scene')!);
});

test('destroying a scene doesn’t destroy its pooled nodes', async () => {
  const pooled = (await InstancePools.g<Node3D>({ id: 1001 }))!;
  const scene = new FrameworkScene();
  const own = scene.addChild(new Node3D());
  scene.addChild(pooled);
  scene.destroy();
  expect([pooled.destroyed, pooled.parent, own.destroyed]).toEqual([false, null, true]);
});

test('the standard start runs its first calls, reads the tables, then runs the further steps in order', () => {
  const steps: string[] = [];
  const step = (name: string) => () => void steps.push(name);
  const init = vi.spyOn(PlayerCache, 'Init').mockImplementation(step('player'));
  const tables = vi.spyOn(DesignTable, 'Init').mockImplementation(step('tables'));
  loader.put('sh.bin', 'x');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  loader.put(PlayerCache.tablePath(), {});
  loader.put(DesignTable.tablePath(), {});
  loadTables(
    { caller: {}, plan_res: [{ Start: step('plan') }], cache_func: [step('a'), step('b')] },
    step('done'),
  );
  expect(steps).toEqual(['plan', 'player', 'tables', 'a', 'b', 'done']);
  for (const spy of [init, tables]) spy.mockRestore();
});

test('a game without a first screen opens the start scene, which closes once the loading bar is full', () => {
  loader.put('LoadingScene.scene', { type: 'Scene', props: {} });
  let first: unknown;
  openFirstView(null, 'Main', 'LoadingScene.scene', (view) => {
    first = view;
  });
  expect(first).toBe(SceneOpener.findOpenScene('LoadingScene.scene'));
  expect(first).toBeInstanceOf(Scene2D);
  const begun = clock.now;
  StageManager.endLoadProBar();
  const closedAfter = (ms: number) => {
    clock.wallClock = () => begun + ms;
    clock.begin();
    clock.runTimers();
    return (first as Scene2D).destroyed;
  };
  expect([900, 1000].map(closedAfter)).toEqual([false, true]);
});

test('a stage in a slot of its own needs no scene file, and its scene is destroyed when the slot is cleared', async () => {
  await InstancePools.g({ id: 30000 });
  const main = StageManager.bu({ rid: 30000 }, MAIN, null)!;
  const stage = StageManager.bu({ z: -2, fog: 2, fd: 0.5, sh: true, sdist: 50 }, 'mirror')!;
  const { scene3D, camera, dl } = stage;
  expect([scene3D.fog_mode, scene3D.fog_den, camera.far, dl.shadowDistance, dl.shadowResolution]).toEqual([
    2, 0.5, 100, 50, 2048,
  ]);
  expect(SpaceStage.shown).toEqual([stage, main]);
  expect(StageManager.getScene('mirror')).toBe(scene3D);
  StageManager.cleanTrust('mirror');
  expect([scene3D.destroyed, SpaceStage.shown.length, StageManager.getStage('mirror')]).toEqual([
    true,
    1,
    null,
  ]);
  expect(main.scene3D.destroyed).toBe(false);
});

test('rebuilding a stage destroys the scene that was made for it, but not the pooled nodes in it', async () => {
  const { scene3D } = StageManager.bu({}, 'mirror')!;
  const soldier = (await InstancePools.g<Node3D>({ id: 1001 }))!;
  scene3D.addChild(new Node3D()).addChild(soldier);
  StageManager.carry('mirror', null, (_scene, _argument, done) => done(new Node3D()), null);
  const next = StageManager.bu({}, 'mirror')!;
  expect([scene3D.destroyed, next.scene3D.destroyed]).toEqual([true, false]);
  expect([soldier.destroyed, StageManager.getCarried()?.parent]).toEqual([false, null]);
  StageManager.dropCarried();
  StageManager.cleanTrust('mirror');
});

test('a slot reuses its stage object, and ignores a sky that was requested by an earlier build', async () => {
  await InstancePools.g({ id: 30000 });
  let arrive!: (sky: unknown) => void;
  const asked = new Promise((resolve) => {
    arrive = resolve;
  });
  vi.spyOn(InstancePools, 'g').mockReturnValueOnce(asked);
  const stage = StageManager.bu({ rid: 30000, sky: 5, skm: ClearFlag.Sky, weight: 2, ud: 'first' })!;
  expect([stage.weight, stage.ud]).toEqual([2, 'first']);
  StageManager.cleanTrust(MAIN);
  expect([stage.scene3D, stage.ud, stage.weight, StageManager.getStage(MAIN)]).toEqual([
    null,
    undefined,
    1,
    null,
  ]);
  expect(StageManager.bu({ rid: 30000 })).toBe(stage);
  arrive(ownSky);
  await asked;
  expect(stage.camera.skyMaterial).toBeNull();
});

test('the carried node moves from one stage to the next', () => {
  const [first, second] = [StageManager.bu({}, 'a')!, StageManager.bu({}, 'b')!];
  const made: unknown[] = [];
  const make = (_scene: unknown, name: string, done: (node: Node3D) => void) => {
    made.push(name);
    done(new Node3D());
  };
  StageManager.carry('a', { lp: 3 }, make, 'hero');
  const hero = StageManager.getCarried()!;
  expect([hero.parent, hero.transform.localPosition.x]).toEqual([first.scene3D, 3]);
  StageManager.cleanTrust('a');
  StageManager.carry('b', null, make, 'other');
  expect([hero.parent, made]).toEqual([second.scene3D, ['hero']]);
  hero.destroy();
  expect(StageManager.getCarried()).toBeNull();
  StageManager.cleanTrust('b');
});

test('the loading bar fills half of what is left every three seconds', () => {
  expect([0, 1500, 3000, 6000].map(progressAfter)).toEqual([0, 0.25, 0.5, 0.75]);
});

test('a subclass of the scene is called after creation, after each update and before destruction', () => {
  const heard: string[] = [];
  class OwnScene extends FrameworkScene {
    protected override onInit(): void {
      heard.push('init');
    }
    protected override onUpdated(): void {
      heard.push('updated');
    }
    protected override onDestroy(): void {
      heard.push('destroy');
    }
  }
  const scene = new OwnScene();
  scene.update();
  scene.destroy();
  expect(heard).toEqual(['init', 'updated', 'destroy']);
});
