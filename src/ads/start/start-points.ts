import type { ChannelId } from '../settings/enums';

/** Where other parts of the layer join the start and the channels. */
export const startPoints = {
  /** Run first, before the game's settings are checked and the channel is made. A fault costs only the step itself. */
  steps: [] as ((channel: ChannelId) => void)[],
  /** Hear of each video that was watched to its end, before the game does. */
  videoWatched: [] as ((channel: ChannelId) => void)[],
};
