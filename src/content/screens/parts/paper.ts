import type { ComponentFile, PartFile } from '../../../ui';
import { inviting } from './movements';
import { component, cover, image, label, slabButton } from './parts';
import { shared } from './shared';

/** Parts of a dialog: a dark cover over the screen, and the paper `main`, which scales about its centre. */
export const dialog = (paperItem: string, width: number, height: number, dark?: number): PartFile[] => [
  cover(dark),
  component('main', paperItem, [(640 - width) / 2, (1138 - height) / 2], {
    pivot: [0.5, 0.5],
    pinY: 'middle',
  }),
];

/** Paper of a dialog, with a ribbon for the title and a close button at the top right. */
export const paper = (width: number, height: number, parts: PartFile[], closes = true): ComponentFile => ({
  kind: 'component',
  width,
  height,
  parts: [
    image('paper', shared.panel, [0, 0, width, height], { pinY: 'both' }),
    image('ribbon', shared.orangeSlab, [width / 2 - 150, -40, 300, 92]),
    ...parts,
    ...(closes ? [component('btn_close', shared.closeButton, [width - 62, -36])] : []),
  ],
});

export const heading = (text: string, paperWidth: number, more = {}) =>
  label('title', text, [paperWidth / 2 - 140, -34, 280, 72], 46, more);

/** Button that offers something for watching a video. */
export const videoButton = (words: string, icon = 'video'): ComponentFile =>
  slabButton(
    shared.orangeSlab,
    360,
    120,
    [component(icon, shared.livelyVideo, [56, 18, 76, 76]), label('words', words, [132, 18, 180, 76], 54)],
    { transitions: [inviting] },
  );
