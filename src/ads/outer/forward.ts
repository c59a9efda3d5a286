import type { ChannelBase } from '../channel/channel-base';
import { MainChannel } from '../channel/main-channel';

type Operation = {
  [Name in keyof ChannelBase]: ChannelBase[Name] extends (...args: never[]) => unknown ? Name : never;
}[keyof ChannelBase];

/** An operation for the game that the channel of the run carries out. It answers through its callbacks only. */
export function forward<Name extends Operation>(
  name: Name,
): (...args: Parameters<ChannelBase[Name]>) => void {
  return (...args) => {
    const channel = MainChannel.mainCH;
    const operation = channel[name] as (...args: unknown[]) => unknown;
    operation.apply(channel, args);
  };
}
