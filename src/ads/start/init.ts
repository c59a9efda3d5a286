import { throwLater } from '../../engine';
import { attributionStarts } from '../attribution/milestones';
import { AdCache } from '../cache/ad-cache';
import type { ChannelBase, ChannelClass } from '../channel/channel-base';
import { MainChannel } from '../channel/main-channel';
import { watchIdleTime } from '../flows/idle-video';
import { ServerFacade } from '../server/server-facade';
import { ChannelId } from '../settings/enums';
import { type AdHooks, layerState } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';
import { pageOrientation, setPageOrientation } from '../settings/screen';
import { applyMutes } from '../settings/sound-mutes';

export interface AdOptions extends Partial<AdHooks> {
  /** Whether to play a video when the player hasn't touched the game for long; true by default. */
  touch_video?: boolean;
  pack_time?: number;
}

const SETTINGS = [
  ['_Param', 'Param'],
  ['_SwitchM0', 'SwitchM0'],
  ['_Global', 'Global'],
] as const;

/** Platforms that get no remote switches. */
const WITHOUT_SWITCHES: readonly ChannelId[] = [
  ChannelId.WX_VIDEO,
  ChannelId.WEB_4399,
  ChannelId.WX_CC,
  ChannelId.WEB_360,
  ChannelId.ZJ_HW,
];

/** Starts the advert layer. Doesn't wait for the remote switches: defaults apply until they arrive. */
export function init(channel?: ChannelClass, { touch_video = true, ...options }: AdOptions = {}): void {
  startReports(channel ?? layerState.CH);
  checkSettings();
  if (!pageOrientation()) setPageOrientation(layerState._Param!.screenOrientation);
  applyMutes();
  install(options);
  if (channel) {
    layerState.CH = channel;
    MainChannel.init();
  }
  fetchSwitches();
  MainChannel.mainCH.showShareMenu();
  if (touch_video) watchIdleTime();
  if (AdCache.get(SAVE_KEYS.ks_ad_active) === 1) AdCache.set(SAVE_KEYS.ks_ad_active, 2);
}

/**
 * Starts the reports to advertising platforms, whose errors must not stop the game. The platform is read from the
 * channel's class, because no channel exists yet.
 */
function startReports(channel: ChannelClass | null): void {
  if (!channel) return;
  const { h } = channel.prototype as ChannelBase;
  for (const start of attributionStarts) {
    try {
      start(h);
    } catch (error) {
      throwLater(error);
    }
  }
}

function checkSettings(): void {
  for (const [slot, base] of SETTINGS) {
    if (layerState[slot]) continue;
    throw new Error(
      `Ad.Var.${slot}未被赋值，请在你的项目中新建一个继承自Ad.${base}的类，然后将其赋值给Ad.Var.${slot}`,
    );
  }
}

function install(options: AdOptions): void {
  for (const [name, value] of Object.entries(options)) if (value) Reflect.set(layerState, name, value);
}

function fetchSwitches(): void {
  const { DebugSwitch0, DebugSwitch1, DebugWhite0, DebugWhite1 } = layerState;
  const channel = MainChannel.mainCH;
  const wanted = !DebugWhite0 && !DebugWhite1 && !WITHOUT_SWITCHES.includes(channel.h);
  const fetched = wanted || DebugSwitch0 || DebugSwitch1;
  if (fetched && channel.h === ChannelId.Android_KS) channel.requestCustomData();
  else if (fetched) ServerFacade.initSDK();
  else layerState.onSwitchComp?.();
}
