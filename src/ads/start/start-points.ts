import type { ChannelId } from '../settings/enums';

/** What platforms ask of the operations server. */
export interface ServerServices {
  /** The code by which the player invites friends. */
  get_ucode(): string | null | undefined;
  /** Tells that the player wants to get messages. */
  subscribeGame(done?: () => void): void;
}

/** Where other parts of the layer join the start and the channels. */
export const startPoints = {
  /** Run first, before the game's settings are checked and the channel is made. A fault costs only the step itself. */
  steps: [] as ((channel: ChannelId) => void)[],
  /** Fetches the switches on every channel whose platform does not send them, and ends in `onSwitchComp`. */
  fetchSwitches: null as (() => void) | null,
  /** Hear of each video that was watched to its end, before the game does. */
  videoWatched: [] as ((channel: ChannelId) => void)[],
  server: null as ServerServices | null,
};
