import { expect, test } from 'vitest';
import { enemyAt, pieceAt } from '../../game/modes/home/track/marker-names';
import type { NodeRecord } from '../../scene3d';
import { group } from '.';
import { readTrack } from './tracks/track-row';
import { TRACKS } from './tracks/tracks';

/** All files that the build writes for the runner mode, by path. */
const files = new Map<string, unknown>();
await group.build({
  write: (path, content) => void files.set(path, content),
  json: (path, value) => void files.set(path, JSON.parse(JSON.stringify(value))),
});

const tree = (path: string) => (files.get(path) as { root: NodeRecord }).root;
const levelPath = (n: number) => `res/${n === 1 ? 'start' : 'runner-levels'}/levels/level_${n}.lh`;
const names = (node: NodeRecord) => (node.child ?? []).map(({ props }) => props!.name!);
const child = (node: NodeRecord, name: string) => node.child!.find(({ props }) => props!.name === name)!;
const all = (node: NodeRecord): NodeRecord[] => [node, ...(node.child ?? []).flatMap(all)];

const levels = TRACKS.map((_, i) => tree(levelPath(i + 1)));

test('levels consist of empty markers in the order that the game expects', () => {
  for (const level of levels) {
    expect(names(level)).toEqual(['static', 'hp', 'finish', 'hp_enemy']);
    expect(names(child(level, 'static'))).toEqual(['roadend', 'env']);
    expect(names(child(level, 'hp')).at(-1)).toMatch(/^prop_ad( \(\d\))?$/);
    expect(all(level).some(({ components }) => components)).toBe(false);
    const finish = child(level, 'finish').props!.position![2];
    for (const { props } of [...child(level, 'hp').child!, ...child(level, 'hp_enemy').child!]) {
      expect(props!.position![2]).toBeLessThan(finish);
    }
  }
});

test('every marker of a track leads to a piece, and every enemy to a soldier', () => {
  for (const level of levels) {
    expect(names(child(level, 'hp')).filter((name) => pieceAt(name) === 0)).toEqual([]);
    expect(names(child(level, 'hp_enemy')).filter((name) => enemyAt(name) === 0)).toEqual([]);
  }
});

test('a gate with an unknown operation stops the build', () => {
  expect(() => readTrack({ ...TRACKS[0], track: TRACKS[0].track.replace('x2', '?2') })).toThrow('"?2"');
});

test('no enemy stands inside a gate, an obstacle or the pickup', () => {
  for (const level of levels) {
    const taken = child(level, 'hp').child!.map(({ props }) => props!.position!);
    for (const { props } of child(level, 'hp_enemy').child!) {
      const [x, , z] = props!.position!;
      expect(Math.min(...taken.map((at) => Math.hypot(at[0] - x, at[2] - z)))).toBeGreaterThan(1.4);
      expect(Math.abs(x)).toBeLessThan(4.1);
    }
  }
});

test('gates have the child nodes that the game looks up by name or index', () => {
  const pair = tree('res/runner/pieces/multiplyparent0.lh');
  const single = tree('res/runner/pieces/multiplyparent1.lh');
  expect([names(pair), names(single)]).toEqual([['gate2', 'gate1'], ['gate1']]);
  for (const gate of [...pair.child!, ...single.child!]) {
    expect(names(gate).filter((name) => name !== 'Cube')).toEqual(['mesh_plane', 'number', 'effect_g']);
    expect(names(child(gate, 'number'))).toEqual(['num0', 'num1', 'num2', 'num3']);
    expect(gate.components).toHaveLength(1);
  }
});

test('the finish area has docks and places for enemies, in rows from the left', () => {
  const area = tree('res/runner/pieces/fnish.lh');
  const area15 = ['hp_enemy', 'hp_player'].map((name) => child(area, name).child!);
  expect(names(area)).toEqual([
    'env',
    'hp_enemy',
    'hp_player',
    'mesh_plane',
    'hp_camera',
    'BG',
    'fin_col',
    'Del',
  ]);
  expect(area15.map((places) => places.length)).toEqual([15, 15]);
  expect(area15[1][14].props).toMatchObject({ name: 'point15', position: [-5, 0, 3.5] });
  expect(area15[1].every(({ components }) => components?.length === 1)).toBe(true);
  expect(child(area, 'Del').props).toMatchObject({ tag: 'del', layer: 17 });
  expect(names(child(area, 'env'))).toEqual(['map_1', 'map_2', 'map_3']);
});
