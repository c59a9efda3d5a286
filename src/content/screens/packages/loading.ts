import { CH } from '../../../fgui';
import type { ComponentFile, PartFile } from '../../../ui';
import { BACKDROP_HEIGHT, titlePicture } from '../art/scenery';
import { filling, slabColors, trough } from '../art/slabs';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { component, image, label, screen } from '../parts/parts';

/** Background picture. Its middle stays in the middle of the screen, whatever the screen's height. */
const backdrop: PartFile = image('bg', 'bg', [0, (1138 - BACKDROP_HEIGHT) / 2, 640, BACKDROP_HEIGHT], {
  pinY: 'middle',
});

const BAR = [90, 1050] as const;

const screenWith = (bars: PartFile[]): ComponentFile => ({
  ...screen,
  controllers: [{ name: 'ch', pages: [...CH] }],
  parts: [backdrop, ...bars, label('words', captions.loading, [170, 1048, 300, 46], 28, { pinY: 'bottom' })],
});

export const loadingPackage: PackageTable = {
  name: 'Loading',
  folder: 'loading',
  pictures: {
    bg: { art: titlePicture, density: 1, published: true },
    trough: { art: trough(), borders: [21, 21, 21, 21] },
    filling: { art: filling(slabColors.green), borders: [15, 15, 15, 15] },
  },
  components: {
    Main: screenWith([
      component('progress0', 'Trough', [...BAR], { pinY: 'bottom' }),
      component('progress1', 'Bar', [...BAR], { pinY: 'bottom' }),
    ]),
    Trans: screenWith([
      component('trough', 'Trough', [...BAR], { pinY: 'bottom' }),
      component('progress0', 'Bar', [...BAR], { pinY: 'bottom' }),
    ]),
    Trough: {
      kind: 'component',
      as: 'bar',
      width: 460,
      height: 44,
      parts: [image('trough', 'trough', [0, 0, 460, 44])],
    },
    Bar: {
      kind: 'component',
      as: 'bar',
      width: 460,
      height: 44,
      parts: [image('bar', 'filling', [6, 6, 448, 32])],
    },
  },
  binders: [
    { name: 'LoadingUI', item: 'Main', base: 'FComp', fields: 'progress0 progress1 bar ch' },
    { name: 'Trans', item: 'Trans', base: 'FComp', fields: 'progress0 bar ch' },
  ],
};
