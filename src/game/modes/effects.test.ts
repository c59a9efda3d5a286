import { beforeAll, expect, test } from 'vitest';
import { Vec3 } from '../../engine';
import { Node3D } from '../../scene3d';
import { MyS3D } from '../shared/my-s3d';
import { prepareFiles } from '../testing/content-files';
import { playLive as play } from '../testing/game-time';
import { playEffect } from './effects';
import { TestHome } from './home/testing/home-level';

beforeAll(prepareFiles);

test('an effect disappears by itself, also when it is the child of another node', async () => {
  await TestHome.open(1);
  const { children } = MyS3D.main!.scene3D;
  const before = children.length;
  playEffect(6014, new Vec3());
  await play(100);
  expect(children.length).toBe(before + 1);
  await play(5000);
  expect(children.length).toBe(before);

  const soldier = MyS3D.main!.scene3D.addChild(new Node3D());
  playEffect(6013, Vec3.zero, { parent: soldier });
  await play(100);
  expect(soldier.children.map(({ name }) => name)).toEqual(['effect_brith']);
  await play(5000);
  expect(soldier.children).toEqual([]);
});
