import type { ChannelBase } from '../channel/channel-base';
import { forwardTo, type OperationOf } from '../channel/forward-to';
import { MainChannel } from '../channel/main-channel';

/** An operation for the game that the channel of the run carries out. It answers through its callbacks only. */
export function forward<Name extends OperationOf<ChannelBase>>(
  name: Name,
): (...args: Parameters<ChannelBase[Name]>) => void {
  return forwardTo(() => MainChannel.mainCH, name);
}
