import { expect, test } from 'vitest';
import { winningOrders } from '../../game/modes/tower/testing/winning-orders';
import { GameData } from '../../game/shared/game-data';
import type { HierarchyFile, NodeRecord } from '../../scene3d';
import { PieceFile } from '../kit/piece-file';
import { resourcePath } from '../registry';
import { group } from '.';
import { levelTree } from './levels/level-tree';
import { LEVELS } from './levels/levels';

/** Numbers of the levels that can be won only by visiting the rooms in one particular order. */
const ONE_WAY = [1, 2, 3, 4, 5, 7, 9, 15, 16, 20, 25];

test('every level can be won, some of them in one order only', () => {
  const files = new Map<string, HierarchyFile>();
  group.build({ write: () => {}, json: (path, file) => void files.set(path, file as HierarchyFile) });
  const oneWay: number[] = [];
  for (let level = 1; level <= LEVELS.length; level++) {
    const orders = winningOrders(slotsOf(files.get(resourcePath(60000 + level))!.root));
    expect(orders.next().value, `level ${level}`).toBeTruthy();
    if (orders.next().done) oneWay.push(level);
  }
  expect(oneWay).toEqual(expect.arrayContaining(ONE_WAY));
});

test('every character of the numbers in the towers has a material', () => {
  const texts = LEVELS.flatMap(([, ...towers]) => towers).flatMap(
    (tower) => tower.match(/(?<=_)[^\],]+/g) ?? [],
  );
  const unknown = (sign: string) => !GameData.getTowerMatByStr(sign);
  expect([...new Set(texts.join(''))].filter(unknown)).toEqual([]);
});

test.each([
  [['[enemy_5, enemy_6, enemy_7]']],
  [['[null]']],
  [['[enemy_12345]']],
  [['[ladder_+5]']],
  [[]],
  [Array(4).fill('[enemy_5]')],
])('a level with the towers %j stops the build', (towers) => {
  const build = () => levelTree(new PieceFile(60001), 1, [10, ...towers]);
  expect(build).toThrow(/towers?$/);
});

const child = ({ child: nodes = [] }: NodeRecord, name: string) =>
  nodes.find(({ props }) => props?.name === name)!;

const slotsOf = (level: NodeRecord): string[][][] =>
  child(level, 'Hp').child!.map((tower) =>
    child(tower, 'hp').child!.map((room) => room.child!.map((slot) => slot.props!.name!)),
  );
