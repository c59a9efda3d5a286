import type { ChannelId } from '../settings/enums';

/** Where other parts of the layer join the start. */
export const startPoints = {
  /** Run first, before the game's settings are checked and the channel is made. A fault costs only the step itself. */
  steps: [] as ((channel: ChannelId) => void)[],
  /** Fetches the switches on every channel whose platform does not send them, and ends in `onSwitchComp`. */
  fetchSwitches: null as (() => void) | null,
};
