import type { ComponentFile } from '../../../ui';
import { image, label } from './parts';
import { shared } from './shared';

/** Health or attack value of a soldier, with an icon. */
export const strength = (picture: string, text: string): ComponentFile => ({
  kind: 'component',
  width: 210,
  height: 72,
  parts: [
    image('field', shared.capsule, [0, 4, 210, 64]),
    image('picture', picture, [12, 2, 68, 68]),
    label(text, '0', [80, 6, 116, 58], 44),
  ],
});
