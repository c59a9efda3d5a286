import { expect, test } from 'vitest';
import type { NodeRecord } from '../../scene3d';
import { warLevels } from '../tables/room-levels';
import { group } from '.';
import { LEVELS } from './levels';

/** All files that the build writes for the War mode, by path. */
const files = new Map<string, unknown>();
await group.build({
  write: (path, content) => void files.set(path, content),
  json: (path, value) => void files.set(path, JSON.parse(JSON.stringify(value))),
});

const child = (node: NodeRecord, name: string) => node.child!.find(({ props }) => props!.name === name)!;
const startNumbers = warLevels().slice(1);

test.each(Object.entries(LEVELS))(
  '%s can be won without touching a saw, in any order of rooms',
  (name, level) => {
    const root = (files.get(`res/war-levels/levels/${name}.lh`) as { root: NodeRecord }).root;
    expect(root.props!.name).toBe(name);
    const rooms = child(root, 'hp_role').child!.map(({ props }) => {
      const [, kind, value] = props!.name!.split('_');
      const [x, , z] = props!.position!;
      return { x, z, kind, value: kind === 'chest' ? 100 : Number(value ?? kind) };
    });
    const doors = child(root, 'hp_door').child!;
    const size = Math.sqrt(rooms.length);
    expect([size % 1, doors.length]).toEqual([0, 2 * size * (size - 1) + 1]);
    let number = Number(startNumbers[Object.keys(LEVELS).indexOf(name)].rhp);
    const entrance = rooms.find(({ x, z }) => x === 0 && z === 4.75)!;
    if (entrance.kind !== 'chest') expect(entrance.value).toBe(number - 1);
    const taken = new Set<(typeof rooms)[number]>();
    const open = [entrance];
    const isOpen = ({ kind, value }: typeof entrance) =>
      kind === 'chest' || (kind !== 'saw' && value <= number);
    for (let room = open.find(isOpen); room; room = open.find(isOpen)) {
      number += room.value;
      taken.add(room);
      open.splice(open.indexOf(room), 1);
      const { x, z } = room;
      const near = rooms.filter((one) => Math.hypot(one.x - x, one.z - z) < 6);
      open.push(...near.filter((one) => !taken.has(one) && !open.includes(one)));
    }
    expect(rooms.filter((room) => room.kind !== 'saw' && !taken.has(room))).toEqual([]);
    expect(number).toBe(level.clear);
  },
);
