import { beforeAll, expect, test } from 'vitest';
import { classes, loader } from '../engine';
import { useAtlases } from './atlas';
import type { ImageNode } from './image-node';
import { loadPicture } from './load-picture';
import { NodeScript } from './node-script';
import { Prefab2D } from './prefab-2d';

const picture = (width: number, height: number) => ({ width, height }) as unknown as HTMLCanvasElement;

beforeAll(() => {
  useAtlases({ 'res/atlas/img/joystick.atlas': ['img/joystick/', ['rocker_bg.png', 'lost.png']] });
  loader.put('res/atlas/img/joystick.atlas', {
    frames: {
      'rocker_bg.png': {
        frame: { x: 10, y: 20, w: 423, h: 422, idx: 0 },
        sourceSize: { w: 425, h: 425 },
        spriteSourceSize: { x: 0, y: 2 },
      },
    },
    meta: { image: 'joystick.png', prefix: 'img/joystick/' },
  });
  loader.put('res/atlas/img/joystick.png', picture(600, 500));
  loader.put('img/joystick/lost.png', picture(7, 7));
});

test('a listed picture is loaded from its atlas with its trimmed borders, any other from its own file', () => {
  loadPicture('img/joystick/rocker_bg.png', (found) => {
    expect([found?.width, found?.height]).toEqual([425, 425]);
    expect(found?.trim).toMatchObject({ x: 0, y: 2, width: 423, height: 422 });
    loadPicture('img/joystick/rocker_bg.png', (again) => expect(again).toBe(found));
  });
  loadPicture('img/joystick/lost.png', (found) => expect(found?.width).toBe(7));
  expect.assertions(4);
});

test('a prefab creates new nodes each time, with the behaviours listed in its file', () => {
  const log: unknown[] = [];
  class Banner extends NodeScript {
    override _parse(record: object) {
      log.push(record);
    }
    override onDestroy() {
      log.push(this.owner.name);
    }
  }
  classes.register('Banner', Banner);
  const components = [{ type: 'Unknown' }, { type: 'Banner', duration: 5 }];
  const skin = 'img/joystick/rocker_bg.png';
  const prefab = new Prefab2D({
    type: 'Sprite',
    props: { name: 'banner_gold', width: 105, height: 41 },
    components,
    child: [
      { type: 'Image', props: { name: 'icon', skin, width: 34, height: 30, anchorX: 0.5 } },
      { type: 'Label', props: { name: 'num', text: '99999', fontSize: 24, width: 82, height: 41 } },
    ],
  });
  const [one, two] = [prefab.create(), prefab.create()];
  const icon = one.getChildByName('icon') as ImageNode;
  expect([icon.width, icon.picture?.width, one.getChildByName('num')?.width]).toEqual([34, 425, 82]);
  expect(two.getChildByName('icon')).not.toBe(icon);
  one.destroy();
  expect(log).toEqual([components[1], components[1], 'banner_gold']);
});
