import type { Controller } from '../ui';
import { services } from './services';

/** Pages that a screen shows on the release channels, by channel index. */
export const CH: readonly string[] = [
  'wx',
  'qq',
  'zj',
  'ch3',
  'ch4',
  'ch5',
  'ch6',
  'ch7',
  'ch8',
  'uc',
  'ch10',
  'ch11',
];

/** Without a page for the running channel a controller shows its first. */
export function showChannelPage(ch: Controller | Controller[] | null): void {
  if (!ch) return;
  for (const controller of Array.isArray(ch) ? ch : [ch]) controller.page = CH[services.channel()];
}
