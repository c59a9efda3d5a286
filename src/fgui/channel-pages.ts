import type { Controller } from '../ui';
import { services } from './services';

/** Names of the controller pages for the release channels, by channel index. */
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

/** Switches controllers to their page for the release channel, or to their first page if they have none for it. */
export function showChannelPage(ch: Controller | Controller[] | null): void {
  if (!ch) return;
  for (const controller of Array.isArray(ch) ? ch : [ch]) controller.page = CH[services.channel()];
}
