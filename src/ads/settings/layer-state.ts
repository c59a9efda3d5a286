import * as W from '../../framework';
import type { ChannelClass } from '../channel/channel-base';
import type { AdAnswer } from './enums';
import type { ReleaseSettings } from './release-settings';
import type { RuntimeFlags } from './runtime-flags';
import type { Switches } from './switches';

const IDLE_VIDEO_GOLD = 200;

/** Calls from the layer into the game. */
export interface AdHooks {
  onVideoStart: (() => void) | null;
  onVideoStop: ((result: AdAnswer) => void) | null;
  onShortcutInstalled: ((installed: unknown) => void) | null;
  onAutoVideoReward: (() => void) | null;
  onOpenNative: ((content: unknown) => void) | null;
  onShowAlways: ((show: unknown) => void) | null;
  onHide: (() => void) | null;
  /** The switches have got their final values. */
  onSwitchComp: (() => void) | null;
}

interface LayerState extends AdHooks {
  Version: string;
  DebugSwitch: boolean;
  /** Both ask for the switches on every channel. */
  DebugSwitch0: boolean;
  DebugSwitch1: boolean;
  /** Without adverts: every video fails. */
  DebugWhite0: boolean;
  /** Without adverts: every video counts as watched. */
  DebugWhite1: boolean;
  Default_Switch: boolean;
  isOppoSub: boolean;
  CH: ChannelClass | null;
  /** The game's own settings classes; `Ad.init` refuses to start without them. */
  _SwitchM0: typeof Switches | null;
  _Global: typeof RuntimeFlags | null;
  _Param: typeof ReleaseSettings | null;
  otherSceneName: string | null;
  /** Release time of the build. */
  pack_time: number;
  isVideo: boolean;
  isGaming: boolean;
  /** Last touch, return to the foreground or end of a video. */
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

/** Values of the game's classes hide the layer's own, so every reader and writer goes through them. */
export const flags = (): typeof RuntimeFlags => layerState._Global!;
export const switches = (): typeof Switches => layerState._SwitchM0!;
export const param = (): typeof ReleaseSettings => layerState._Param!;

/** The debug modes play no adverts, so none are made. */
export const isWithoutAdverts = (): boolean => layerState.DebugWhite0 || layerState.DebugWhite1;
