import { expect, test, vi } from 'vitest';
import { loader, Vec3 } from '../../engine';
import { Node3D, Scene3D } from '../../scene3d';
import type { Pixels } from '../pictures/pixels';
import { ResourceRegistry } from '../resources/resource-registry';
import { byteHeight, heightAt, UpAxis, wordHeight, wovenHeight } from './height-box';
import { HeightmapManager } from './heightmap-manager';
import { HeightmapSampler } from './heightmap-sampler';

/** Height map from the red and green value of each pixel, row by row from the top. */
const picture = (width: number, places: [number, number][]): Pixels => ({
  width,
  height: places.length / width,
  data: Uint8ClampedArray.from(places.flatMap(([red, green]) => [red, green, 0, 255])),
});

test.each([
  [byteHeight, 51, 0, 0.2],
  [wordHeight, 1, 0, 256 / 65535],
  [wovenHeight, 255, 0, 43690 / 65535],
  [wovenHeight, 0, 255, 21845 / 65535],
])('%o decodes red %s and green %s to height %s', (code, red, green, ratio) => {
  const box = { min: new Vec3(0), max: new Vec3(10), up: UpAxis.y, offset: 2, code };
  const place = picture(1, [[red, green]]);
  expect(heightAt({ ...box, rising: true }, place, Vec3.Z)).toBeCloseTo(-0.1 + 12.1 * ratio);
  expect(heightAt({ ...box, rising: false }, place, Vec3.Z)).toBeCloseTo(12 - 12.1 * ratio);
});

test('heights are correct for a moved and rotated ground, and outside the ground the nearest edge counts', () => {
  const sampler = new HeightmapSampler();
  expect(sampler.Height(Vec3.zero)).toBeNull();
  // A field of 10 by 10 that is low towards +x and high towards -x.
  const ground = picture(2, [
    [0, 0],
    [255, 0],
    [0, 0],
    [255, 0],
  ]);
  const config = {
    image: '',
    min: { x: -5, y: 0, z: -5 },
    max: { x: 5, y: 10, z: 5 },
    rising: true,
    encoding: 1,
  };
  sampler.Set(config, ground);
  const node = new Scene3D().addChild(new Node3D()) as Node3D;
  node.transform.localPosition = new Vec3(100, 3, 0);
  node.transform.localRotationEuler = new Vec3(0, 90, 0);
  const at = (x: number, z: number) => sampler.Height(new Vec3(x, 50, z), node)!;
  expect([at(100, 5).y, at(100, 900).y, at(100, -5).y]).toEqual([13, 13, expect.closeTo(2.9)]);
  expect([at(100, 5).x, at(100, 5).z]).toEqual([100, 5]);
  const [low, high] = [new Vec3(100, 0, -5), new Vec3(100, 0, 5)];
  expect(sampler.Slope(low, high, node)).toBeCloseTo((Math.atan2(10.1, 10) * 180) / Math.PI);
  expect(sampler.Slope(high, low, node)).toBeLessThan(-40);
  expect(sampler.Slope(low, low, node)).toBe(0);
  node.destroy();
  expect(sampler.Height(low, node)).toBeNull();
});

test('loading all height maps calls back even with none to load, and keeps those that succeed', () => {
  const done = vi.fn();
  HeightmapManager.LoadAll(null, done);
  expect(done).toHaveBeenCalledTimes(1);
  const rows = ['hill', 'lost', 'bare'].map((name, i) => [7 + i, 0, `${name}.json`, 0, 0, 0]);
  ResourceRegistry.init({ m2: {}, rl: rows as never });
  const config = { min: Vec3.Z, max: Vec3.ONE, encoding: 1, rising: true };
  const files: Record<string, unknown> = {
    'hill.json': { ...config, image: 'hill.png' },
    'hill.png': picture(1, [[255, 0]]),
    'bare.json': { ...config, image: 'bare.png' },
  };
  const nameOf = (url: string) => url.slice(url.lastIndexOf('/') + 1);
  const asked: string[] = [];
  vi.spyOn(loader, 'get').mockImplementation((url) => files[nameOf(url)]);
  vi.spyOn(loader, 'load').mockImplementation((url, answer) => {
    asked.push(nameOf(url as string));
    answer(files[nameOf(url as string)] ?? null);
  });
  ['hill', 'lost', 'bare'].forEach((key, i) => {
    HeightmapManager.Add(7 + i, key);
  });
  HeightmapManager.LoadAll(null, done);
  expect(done).toHaveBeenCalledTimes(2);
  expect(HeightmapManager.Get('hill')?.Height(Vec3.Z)?.y).toBe(1);
  expect([HeightmapManager.Get('lost'), HeightmapManager.Get('bare')]).toEqual([null, null]);
  expect(asked).toEqual(['hill.json', 'hill.png', 'lost.json', 'bare.json', 'bare.png']);
});
