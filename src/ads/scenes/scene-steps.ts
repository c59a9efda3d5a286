import { clock } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import type { ChannelId } from '../settings/enums';

/** True shows an advert, false hides it, null leaves it as it is. */
export type Shown = boolean | null;

/** What a scene wants of the adverts that stand beside the game. */
export interface Scene {
  banner: Shown;
  left: Shown;
  right: Shown;
}

export type Steps<Kind> = readonly ((scene: Kind) => void)[];

/** What the platforms do for a scene, in order; `others` holds for those without steps of their own. */
export interface SceneSteps<Kind> extends Partial<Record<ChannelId, Steps<Kind>>> {
  others?: Steps<Kind>;
}

export function layOut<Kind>(steps: SceneSteps<Kind>, scene: Kind): void {
  for (const step of steps[MainChannel.mainCH.h] ?? steps.others ?? []) step(scene);
}

/** Owner of what the hooks put off. Entering and leaving the home scene drop it all. */
const timers = {};

export const later = (ms: number, run: () => void): void => clock.once(ms, timers, run);
export const dropTimers = (): void => clock.clearAll(timers);

/** A scene that closes hides what it names, or lets it come back where the operators want that. */
export function afterClosing(hidden: Shown, comesBack = true): Shown {
  if (hidden === null || (!hidden && !comesBack)) return null;
  return !hidden;
}
