import { beforeEach, describe, expect, it } from 'vitest';
import { BoxShape, StaticCollider } from '../../../../collision';
import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { Node3D } from '../../../../scene3d';
import { RoleTemp } from '../../../data/design-rows';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { FAR, NEAR } from '../../../data/soldier-types';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { Synthetic } from '../board/synthetic';
import { PlayerComp } from '../crowd/player-comp';
import type { HomeMode } from '../home-mode';
import { type Asked, borrow, openField, play } from '../testing/finish-field';
import { shoot } from './bullets/shoot';
import { EnemyScript, FINISH_ENEMY } from './enemy-script';
import { RoleScript } from './role-script';
import { enemyStrength, soldierStrength } from './strength';

let home: HomeMode;
let asked: Asked;
beforeEach(() => {
  ({ home, asked } = openField({ enum: ['0', '0'] }));
});

const scene = () => MyS3D.main!.scene3D;

function put(rid: number, at: [number, number, number]): Node3D {
  return borrow(rid, (node) => {
    scene().addChild(node);
    node.transform.localPosition = new Vec3(...at);
    return node;
  });
}

describe('on the track', () => {
  const start = new Vec3(0, 0, -60);
  let crowd: PlayerComp;

  beforeEach(() => {
    Object.assign(GameData, { isFinish: false, game_merge: false });
    const root = scene().addChild(new Node3D());
    root.transform.localPosition = start;
    crowd = root.addComponent(PlayerComp);
    home.role_sc = crowd;
  });

  function join(): RoleScript {
    return borrow(1001, (node) => {
      const place = crowd.addCell(node);
      home.mArmy.addRole(0, node);
      node.transform.localPosition = place;
      const role = node.addComponent(RoleScript);
      role.initValue(crowd, MyDramaTemp.getRoleTemp(1001)!);
      return role;
    });
  }

  function piece(name: string, z: number): StaticCollider {
    const node = scene().addChild(new Node3D());
    node.name = name;
    node.transform.localPosition = new Vec3(0, 1, z);
    const collider = node.addComponent(StaticCollider);
    collider.colliderShape = new BoxShape(new Vec3(10, 2, 0.2));
    W.IPhy.sGM(node, 'Prop');
    return collider;
  }

  it('members kill enemies and die at obstacles; the run is lost with the last member', () => {
    const [first, second] = [join(), join()];
    const enemy = put(1003, [0, 0, -55]).addComponent(EnemyScript);
    const enemyNode = enemy.role;
    piece('saw (1)', -52);
    crowd.goRunning();
    play(460);
    expect([enemy.isDead(), first.isDead(), second.isDead()]).toEqual([true, false, false]);
    // The second member runs ahead of the first and reaches the saw before him.
    play(230);
    expect([first.isDead(), second.isDead(), crowd.isDead()]).toEqual([false, true, false]);
    play(160);
    expect([first.isDead(), crowd.isDead(), asked.results]).toEqual([true, true, ['lost']]);
    play(1100);
    expect([crowd.getCellNum(), enemyNode.parent]).toEqual([0, null]);
    expect(asked.results).toEqual(['lost']);
  });

  it('the first member at the finish line ends the run; contacts do not count during a pause', () => {
    const member = join();
    const line = piece('fin_col', -59);
    GameData.pasue = true;
    play(50);
    expect(line.enabled).toBe(true);
    GameData.pasue = false;
    home.showVrturCamera = () => {};
    home.screen!.showMerge = () => {};
    // Records whether the first dock is already taken when the hint is shown.
    const taken: boolean[] = [];
    home.screen!.showHint = () => void taken.push(!home.spdock_scr!.dock_list[0].isFree());
    // Gives the member a target place in the formation, as happens when another member dies.
    crowd.refreshAllCellPosition();
    crowd.goRunning();
    line.owner.transform.localPositionZ = -57;
    while (!GameData.isFinish) play(16);
    play(80);
    expect([line.enabled, member.role.parent === scene()]).toEqual([false, true]);
    expect(member.role.transform.position.z).toBeLessThan(-55);
    play(1400);
    expect(Synthetic.cells.map(({ dock, atHome }) => [dock.index, atHome])).toEqual([[0, true]]);
    expect(taken).toEqual([true]);
  });
});

it('the last hit throws a figure back, and its position and size are reset for the pool', () => {
  const enemy = put(1006, [0, 0, 0]).addComponent(EnemyScript);
  const [figure] = enemy.role.children;
  enemy.behert(1e6);
  play(500);
  expect(figure.transform.position.z).toBeCloseTo(-1.8);
  play(450);
  expect(figure.transform.localScale.x).toBeLessThan(0.5);
  play(100);
  expect(enemy.running).toBe(false);
  expect({ ...figure.transform.localPosition }).toEqual({ x: 0, y: 0, z: 0 });
  expect({ ...figure.transform.localScale }).toEqual({ x: 1, y: 1, z: 1 });
});

it('a bullet hits the first enemy on its way, or is removed after 25 units', () => {
  const row = MyDramaTemp.getRoleTemp(2001)!;
  const shooter = put(2001, [0, 0, 0]).addComponent(RoleScript);
  shooter.initValue(null, row);
  const [near, far] = [6, 9].map((z) => put(1006, [0, 0, z]).addComponent(EnemyScript));
  for (const enemy of [near, far]) enemy.init(MyDramaTemp.getRoleTemp(1006)!, FINISH_ENEMY);
  const bullets = () => scene().children.filter(({ name }) => name === 'bullet').length;
  shoot(shooter, Vec3.Z, new Vec3(0, 0, 9));
  play(800);
  expect([near.max_hp - near.now_hp, far.max_hp - far.now_hp, bullets()]).toEqual([row.atk, 0, 0]);
  shoot(shooter, Vec3.Z, new Vec3(-9, 0, 0));
  play(1700);
  expect(bullets()).toBe(1);
  play(250);
  expect(bullets()).toBe(0);
});

it.each([
  [NEAR, 1500, 230, 30, { hp: 1500, pow: 230 }],
  [NEAR, 1500, 230, 31, { hp: 3000, pow: 460 }],
  [NEAR, 21000, 3100, 61, { hp: 50000, pow: 5400 }],
  [FAR, 25000, 8000, 31, { hp: 25000, pow: 8000 }],
])(
  'an enemy of type %d with %d health and %d damage in the table: in level %d he has %o',
  (ty, hp, atk, grade, strength) => {
    const row = Object.assign(new RoleTemp(), { ty, hp, atk });
    expect(enemyStrength(row, grade)).toEqual(strength);
    expect(soldierStrength(row, 'videomax')).toEqual({ hp: hp * 2, pow: atk * 2 });
  },
);
