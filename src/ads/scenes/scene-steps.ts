import { clock } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import type { ChannelId } from '../settings/enums';

/** True shows an advert, false hides it, null leaves it as it is. */
export type Shown = boolean | null;

/** Banner and side adverts of a scene. When the scene opens, true shows an advert; when it closes, true hides it. */
export interface Scene {
  banner: Shown;
  left: Shown;
  right: Shown;
}

export type Steps<Kind> = readonly ((scene: Kind) => void)[];

/** Functions that set up a scene's adverts, in order, by platform. `others` is for unlisted platforms. */
export interface SceneSteps<Kind> extends Partial<Record<ChannelId, Steps<Kind>>> {
  others?: Steps<Kind>;
}

export function layOut<Kind>(steps: SceneSteps<Kind>, scene: Kind): void {
  for (const step of steps[MainChannel.mainCH.h] ?? steps.others ?? []) step(scene);
}

/** Owner of all delayed steps' timers, which are cancelled when the home scene opens or closes. */
const timers = {};

export const later = (ms: number, run: () => void): void => clock.once(ms, timers, run);
export const dropTimers = (): void => clock.clearAll(timers);

/** How an advert changes when its scene closes: `hidden` true hides it, false shows it again if `comesBack` is true. */
export function afterClosing(hidden: Shown, comesBack = true): Shown {
  if (hidden === null || (!hidden && !comesBack)) return null;
  return !hidden;
}
