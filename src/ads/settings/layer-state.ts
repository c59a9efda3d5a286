import * as W from '../../framework';
import type { ChannelClass } from '../channel/channel-base';
import type { AdAnswer } from './enums';
import type { ReleaseSettings } from './release-settings';
import type { RuntimeFlags } from './runtime-flags';
import type { Switches } from './switches';

const IDLE_VIDEO_GOLD = 200;

/** Callbacks from the advert layer into the game. */
export interface AdHooks {
  onVideoStart: (() => void) | null;
  onVideoStop: ((result: AdAnswer) => void) | null;
  onShortcutInstalled: ((installed: unknown) => void) | null;
  onAutoVideoReward: (() => void) | null;
  onOpenNative: ((content: unknown) => void) | null;
  onShowAlways: ((show: unknown) => void) | null;
  onHide: (() => void) | null;
  /** Called when the remote switches have their final values. */
  onSwitchComp: (() => void) | null;
}

interface LayerState extends AdHooks {
  Version: string;
  DebugSwitch: boolean;
  /** Debug flags. With either one, the game fetches the remote switches even on platforms that normally have none. */
  DebugSwitch0: boolean;
  DebugSwitch1: boolean;
  /** Debug mode without adverts: every video fails. */
  DebugWhite0: boolean;
  /** Debug mode without adverts: every video counts as watched. */
  DebugWhite1: boolean;
  Default_Switch: boolean;
  isOppoSub: boolean;
  CH: ChannelClass | null;
  /** The game's own settings classes; `Ad.init` refuses to start without them. */
  _SwitchM0: typeof Switches | null;
  _Global: typeof RuntimeFlags | null;
  _Param: typeof ReleaseSettings | null;
  otherSceneName: string | null;
  /** Release time of the build, in ms since 1970. */
  pack_time: number;
  isVideo: boolean;
  isGaming: boolean;
  /** Time of the last touch, app switch or end of a video, in ms. */
  last_touch: number;
  show_dyzt: boolean;
  show_dy_report: boolean;
  show_rank_w: boolean;
  is_sz_sdk: boolean;
  is_wx_sw: boolean;
  show_wxjlyq: boolean;
}

export const layerState: LayerState = {
  Version: '1.0.27',
  DebugSwitch: false,
  DebugSwitch0: false,
  DebugSwitch1: false,
  DebugWhite0: false,
  DebugWhite1: false,
  Default_Switch: false,
  isOppoSub: false,
  CH: null,
  _SwitchM0: null,
  _Global: null,
  _Param: null,
  otherSceneName: null,
  onShortcutInstalled: null,
  onVideoStart: null,
  onVideoStop: null,
  onAutoVideoReward() {
    W.ICache.addGold(IDLE_VIDEO_GOLD);
    W.ICache.saveData();
  },
  onOpenNative: null,
  onShowAlways: null,
  onHide: null,
  onSwitchComp: null,
  pack_time: 0,
  isVideo: false,
  isGaming: false,
  last_touch: 0,
  show_dyzt: true,
  show_dy_report: false,
  show_rank_w: false,
  is_sz_sdk: false,
  is_wx_sw: false,
  show_wxjlyq: false,
};

/** The game's own settings classes. Never use the base classes directly: they lack the game's overrides. */
export const flags = (): typeof RuntimeFlags => layerState._Global!;
export const switches = (): typeof Switches => layerState._SwitchM0!;
export const param = (): typeof ReleaseSettings => layerState._Param!;

/** True in the two debug modes without adverts. */
export const isWithoutAdverts = (): boolean => layerState.DebugWhite0 || layerState.DebugWhite1;
