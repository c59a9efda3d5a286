import { expect, test } from 'vitest';
import { Node3D } from '../../../../scene3d';
import { HexagonArmyCore } from './hexagon-army-core';
import { RoleMoveCtrl, turnTowards } from './role-move-ctrl';

test('the places of a crowd form hexagonal rings, one unit apart', () => {
  const { pos_list, round_index_list } = new HexagonArmyCore(1);
  const at = (i: number) => [pos_list[i].x, pos_list[i].z].map((value) => Number(value.toFixed(4)));
  expect([pos_list.length, round_index_list.slice(0, 6)]).toEqual([721, [0, 1, 7, 19, 37, 61]]);
  expect([at(0), at(1), at(2), at(7), at(8)]).toEqual([
    [0, 0],
    [0, 1],
    [0.866, 0.5],
    [0, 2],
    [0.866, 1.5],
  ]);
  const gaps = pos_list
    .slice(0, 61)
    .map((a, i) =>
      Math.min(...pos_list.filter((_, j) => j !== i).map((b) => Math.hypot(a.x - b.x, a.z - b.z))),
    );
  for (const gap of gaps) expect(gap).toBeCloseTo(1);
});

test.each([
  [1, 4.5],
  [2, 4.1667],
  [8, 3.8333],
  [9, 3.5],
  [38, 3.1667],
  [60, 2.8333],
])('a crowd of %d can move %d units to each side', (members, reach) => {
  const ring = new HexagonArmyCore(1).getRoundByCellIndex(members - 1);
  const steering = new RoleMoveCtrl(() => ring);
  const node = new Node3D();
  steering.init(node);
  steering.setXY(1, 0);
  steering.updatePos(64, 0);
  expect(node.transform.position.x).toBeCloseTo(0);
  steering.updatePos(-640, 0);
  expect(node.transform.position.x).toBeCloseTo(reach, 3);
  steering.updatePos(640, 0);
  expect(node.transform.position.x).toBeCloseTo(-reach, 3);
});

test('turns take the shorter way round, and at most one step', () => {
  expect(turnTowards(3, -3, 1)).toBeCloseTo(-3);
  expect(turnTowards(3, -3, 0.1)).toBeCloseTo(3.1);
  expect(turnTowards(0, 2, 0.5)).toBeCloseTo(0.5);
});
