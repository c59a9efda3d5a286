import { layerState } from '../settings/layer-state';
import type { ChannelBase } from './channel-base';
import { findHost } from './hosts';

/** Creates and keeps the channel, the adapter for the platform that the game runs on. */
export class MainChannel {
  static mainCH: ChannelBase;

  static init(): void {
    const channel = new layerState.CH!();
    channel.SwitchM0 = layerState._SwitchM0!;
    channel.Global = layerState._Global!;
    MainChannel.mainCH = channel;
    channel.init(findHost(channel.h));
  }
}

export const mainCH = () => MainChannel.mainCH;
/** API object of the platform, such as `wx`. */
export const ch = () => MainChannel.mainCH.ch;
export const getCh = () => MainChannel.mainCH.h;
export const isCh = (value: number) => MainChannel.mainCH.h === value;
