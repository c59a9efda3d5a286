import { beforeAll, expect, test } from 'vitest';
import { RESOURCE_FILES } from '../../../../content/registry';
import { TRACKS } from '../../../../content/runner/tracks/tracks';
import { Component, Node3D } from '../../../../scene3d';
import { prepareFiles } from '../../../testing/content-files';
import { crowdChange, readOperation } from '../../operation';
import { showSigns } from '../../signs';
import { TestHome } from '../testing/home-level';
import { CHARACTERS } from './gate-side-script';
import { MapScript } from './map-script';
import { enemyAt, pieceAt } from './marker-names';

beforeAll(prepareFiles);

test.each([
  ['+5', 3, 5],
  ['-10', 12, -10],
  ['x10', 7, 63],
  ['/2', 7, -3],
  ['/5', 12, -2],
  ['/5', 4, 0],
  ['', 9, 0],
])('gate "%s" changes a crowd of %d by %d', (text, members, change) => {
  expect(crowdChange(readOperation(text), members)).toBe(change);
});

test('every character on the gates has a material', () => {
  const ids = RESOURCE_FILES.map(([id]) => id);
  expect(CHARACTERS.filter((id) => !ids.includes(id))).toEqual([]);
});

test('characters are centred and go from +x, the left of a runner, to -x; a negative step reverses them', () => {
  const planes = Array.from({ length: 4 }, () => new Node3D());
  const shown = (count: number, step: number) => {
    showSigns(planes, new Array(count).fill(undefined), step);
    return planes.filter(({ active }) => active).map(({ transform }) => transform.localPositionX.toFixed(3));
  };
  expect([shown(2, 0.8), shown(4, 0.8), shown(3, -0.075), shown(1, 0.72)]).toEqual([
    ['0.400', '-0.400'],
    ['1.200', '0.400', '-0.400', '-1.200'],
    ['-0.075', '0.000', '0.075'],
    ['0.000'],
  ]);
});

test('the first matching word in the name of a marker chooses the piece', () => {
  const markers = [
    'moving_saw_1',
    'saw',
    'horizontalobstacle_2',
    'horizontalobstacle',
    'prop_ad (2)',
    'tree',
  ];
  expect(markers.map(pieceAt)).toEqual([3003, 3007, 3002, 3001, 3010, 0]);
  expect(['enemy_7', 'enemy_3 (1)', 'enemy'].map(enemyAt)).toEqual([1007, 0, 0]);
});

test('a piece without a script of its own gets no component', () => {
  const piece = new Node3D();
  new MapScript().setCompByName(4001, piece, new Node3D());
  expect(piece.getComponent(Component)).toBeNull();
});

test.each(TRACKS.map((_, i) => i + 1))('level %d gets a piece on every marker', async (level) => {
  const { map } = await TestHome.open(level);
  const group = (name: string) => map.getChildByName(name)!.children as readonly Node3D[];
  for (const marker of [...group('hp'), ...group('hp_enemy')]) expect(marker.children).toHaveLength(1);
  expect(group('finish')[0].name).toBe('fnish');
});
