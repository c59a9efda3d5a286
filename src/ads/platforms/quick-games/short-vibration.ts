import { clock } from '../../../engine';
import type { ChannelBase } from '../../channel/channel-base';
import { call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';

const REST = 50;

/** Vibrates, but not within `REST` ms of the last time; otherwise the phone would vibrate all through a fight. */
export function vibrateNowAndThen(
  channel: ChannelBase & { show_vibrate_time: number },
  ...options: object[]
): void {
  const now = clock.wallClock();
  if (flags().shake_switch === 0 || now - channel.show_vibrate_time < REST) return;
  channel.show_vibrate_time = now;
  call(channel.ch, 'vibrateShort', ...options);
}
