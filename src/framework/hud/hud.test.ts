import { beforeEach, expect, test } from 'vitest';
import { DisplayNode, Prefab2D, stage, type TextNode } from '../../display';
import { clock, Vec3 } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { Camera, Node3D } from '../../scene3d';
import { FrameMeter } from '../frame/frame-meter';
import { FrameworkScene } from '../scenes/framework-scene';
import { HpBarItem } from './hp-bar-item';
import { HudItem } from './hud-item';
import { HudManager } from './hud-manager';

holdClock();

const bar = new Prefab2D({
  type: 'Sprite',
  child: [
    { type: 'Sprite', props: { name: 'BG', width: 100 } },
    { type: 'Sprite', props: { name: 'bar', width: 100 } },
    { type: 'Label', props: { name: 'txt' } },
  ],
  components: [{ type: 'HpBarItem', fadeT: 0.3, holdT: 2 } as { type: string }],
});
const label = new Prefab2D({
  type: 'Label',
  props: { text: '0' },
  components: [
    {
      type: 'HudLabelItem',
      ft: true,
      anis: [
        { n: 3, d: 0.2, S: true, s: { x: 0, y: 0 }, v: { x: 1, y: 0 } },
        { n: 0, d: 0.4, v: { x: 0, y: -50 }, c: true },
      ],
    } as { type: string },
  ],
});

let scene: FrameworkScene;
let manager: HudManager;
let enemy: Node3D;

beforeEach(() => {
  scene = new FrameworkScene();
  const camera = scene.addChild(new Camera());
  camera.transform.localPosition = new Vec3(0, 0, 20);
  enemy = scene.addChild(new Node3D());
  manager = scene.addChild(new Node3D()).addComponent(HudManager);
  manager.addPrefab('hp', bar, 1);
  manager.addPrefab('text', label);
  return () => scene.destroy();
});

function play(ms: number): void {
  for (let left = ms; left > 0; left -= 20) {
    FrameMeter.lc += 1;
    passTime(20);
    scene.update();
    clock.runLater();
  }
}

test('a health bar fades in at the first hit, shows the lost part for a moment, and fades out', () => {
  const health = { val: 100 };
  const item = HudManager.show(enemy, 'hp', 2, undefined, { vsrc: health }) as HpBarItem;
  const [back, front, text] = item.owner.children;
  play(100);
  expect([item.owner.alpha, front.width, back.visible]).toEqual([0, 100, false]);
  health.val = 40;
  play(20);
  expect([front.width, back.width, (text as TextNode).text]).toEqual([40, 50, '40/100']);
  play(300);
  expect([item.owner.alpha, back.visible]).toEqual([1, false]);
  play(1700);
  expect(item.owner.alpha).toBe(1);
  play(700);
  expect(item.owner.alpha).toBe(0);
  item.max = 0;
  play(20);
  expect(front.width).toBe(0);

  HudManager.hideFor(enemy);
  HudManager.hideFor(enemy);
  play(700);
  expect([manager._free.get('hp'), manager._act.size]).toEqual([[item], 0]);
  // The bar comes from the pool and is shown without a value source (`vsrc`): it must not follow the earlier `health`.
  expect(HudManager.show(enemy, 'hp')).toBe(item);
  health.val = 10;
  play(20);
  expect([front.width, back.width]).toEqual([100, 100]);
});

test('items stay over their targets and are removed with them', () => {
  const other = scene.addChild(new Node3D());
  other.transform.localPosition = new Vec3(2, 0, 0);
  const [first, second] = [enemy, other].map((target) => HudManager.show(target, 'hp')!);
  expect(first.holder.x).toBeCloseTo(stage.width / 2);
  expect(second.holder.x).toBeGreaterThan(first.holder.x + 10);
  const before = second.holder.x;
  other.transform.localPositionX = 3;
  play(20);
  expect(second.holder.x).toBeGreaterThan(before);
  enemy.destroy();
  play(20);
  expect([...manager._act.keys()]).toEqual([other]);
  HudManager.hideFor(other, 'text');
  expect(manager._act.size).toBe(1);
  expect(HudManager.show(other, 'nothing')).toBeNull();
});

test('an animated text stays with its target, and is reset when it is reused', () => {
  const item = HudManager.show(enemy, 'text', 0, 25)!;
  expect([(item.owner as TextNode).text, item.owner.alpha]).toEqual(['25', 0]);
  play(100);
  expect([item.owner.alpha, item.owner.y]).toEqual([0.5, -12.5]);
  const { x } = item.holder;
  enemy.transform.localPositionX = 1;
  play(100);
  expect(item.holder.x - x).toBeGreaterThan(5);
  expect([item.owner.x, item.owner.y]).toEqual([0, -25]);
  play(220);
  expect(manager._act.size).toBe(0);
  const again = HudManager.show(enemy, 'text', 0, 3)!;
  expect([again, again.owner.y]).toEqual([item, 0]);
  scene.running = false;
  expect([manager._act.size, manager.root.parent]).toEqual([0, null]);
});

test('an item starts as in its prefab; its layer can be moved, even into another scene', () => {
  const squeeze = { n: 2, d: 0.2, S: true, s: { x: 2, y: 0 }, v: { x: 1, y: 0 } };
  const components = [{ type: 'HudLabelItem', anis: [squeeze] } as { type: string }];
  manager.addPrefab('small', new Prefab2D({ type: 'Sprite', props: { alpha: 0.5 }, components }));
  manager.addPrefab('plain', new Prefab2D({ type: 'Sprite', props: { scaleX: 0.5, scaleY: 0.5 } }));
  const { owner } = HudManager.show(enemy, 'small')!;
  expect([owner.alpha, owner.scaleX, owner.scaleY]).toEqual([0.5, 2, 0]);
  expect(HudManager.show(enemy, 'plain')!.owner.scaleX).toBe(0.5);
  const next = new FrameworkScene();
  const layer = stage.addChild(new DisplayNode());
  HudManager.attachTo(layer, next);
  expect([manager.owner.scene, manager.root.parent]).toEqual([next, layer]);
  next.destroy();
  layer.destroy();
});

test('games can register item classes of their own for a prefab', () => {
  const places: number[] = [];
  class BossBar extends HpBarItem {
    override onShow(): void {
      places.push(this.anchor.x, this.holder.x);
    }
  }
  class Sign extends HudItem {}
  HudManager.__i({ sign: Sign, boss: BossBar });
  manager.addPrefab('sign', label);
  expect(HudManager.show(enemy, 'sign')).toBeInstanceOf(Sign);
  manager.addPrefab('boss', bar);
  expect(HudManager.show(enemy, 'boss')).toBeInstanceOf(BossBar);
  expect(places).toEqual([stage.width / 2, stage.width / 2]);
  expect(HudManager.show(enemy, 'hp')).not.toBeInstanceOf(BossBar);
});
