import { clock } from '../../engine';
import { AdCache } from '../cache/ad-cache';
import type { Answer } from '../channel/empty-operations';
import { forwardTo } from '../channel/forward-to';
import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { flags, layerState, switches } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';
import { SERVER_DATA } from '../settings/server-data';
import { applyCustomise, applyShellGates } from './apply-customise';
import { CustomEventServer } from './custom-event-server';
import { ServerPlatform } from './server-platform';

type Callback = Answer | null;

/** Age in ms from which a VIVO build uses the switches in `SERVER_DATA` if the server doesn't answer. */
const FRESH_BUILD = 48 * 60 * 60 * 1000;

/** True in the debug mode that plays no adverts and sends nothing to the server. */
const isOffline = () => (layerState.DebugWhite0 || layerState.DebugWhite1) && layerState.DebugSwitch1;

/** Access to the operations server: remote switches, rankings, invitations and the player's saved data. */
export class ServerFacade {
  static ch: ServerPlatform | null = null;
  static sideBoxList: unknown = [];

  /** Fetches the remote switches, then calls `onSwitchComp`, even if there is no server. */
  static initSDK(): void {
    switches().refreshSwitch();
    const server = makeServer();
    ServerFacade.ch = server;
    if (!server) {
      layerState.onSwitchComp?.();
      return;
    }
    const failed = goesByFallback() ? ServerFacade.initFail : () => layerState.onSwitchComp?.();
    server.register_init_fail_callback(layerState.Default_Switch ? SERVER_DATA : {}, failed);
    const isJdDebug = MainChannel.mainCH.h === ChannelId.JD && layerState.DebugSwitch0;
    if (isOffline()) {
      ServerFacade.initFail();
    } else if (!layerState.show_rank_w || isJdDebug) {
      server.init_game(ServerFacade.initSuccess);
    } else {
      server.init_app(ServerFacade.initSuccess);
      if (AdCache.get(SAVE_KEYS.is_user_info)) MainChannel.mainCH.getUserInfo(() => {});
    }
  }

  /** Gets the switches from the native app instead of a server. */
  static initKsApp(): void {
    MainChannel.mainCH.requestCustomData();
  }

  static initKsSdk(): void {
    const server = new CustomEventServer(MainChannel.mainCH.ch ?? {});
    ServerFacade.ch = server;
    server.register_init_fail_callback(SERVER_DATA, ServerFacade.initFail);
    server.init_game(ServerFacade.initSuccess);
  }

  static initSuccess(): void {
    ServerFacade.getCustomise();
    const { share_ucode } = flags();
    if (share_ucode) ServerFacade.append_share_info(share_ucode);
  }

  static initFail(): void {
    ServerFacade.getCustomise();
  }

  static getCustomise(): void {
    if (!ServerFacade.ch) return;
    applyCustomise(ServerFacade.ch.get_customise(), switches());
    layerState.onSwitchComp?.();
    switches().refreshSwitch();
  }

  static getSwitch(): unknown {
    return ServerFacade.ch?.get_switch();
  }

  static getSlide(): void {
    ServerFacade.sideBoxList = ServerFacade.ch?.get_slide() ?? ServerFacade.sideBoxList;
  }

  static getCustomDataToKs(text: string): void {
    applyShellGates(text, switches());
  }

  static readonly get_shared_rewards = forwardTo(server, 'get_shared_rewards');
  static readonly get_share_info = forwardTo(server, 'get_share_info');
  static readonly append_share_info = forwardTo(server, 'append_share_info');
  static readonly get_ucode = forwardTo(server, 'get_ucode');
  static readonly get_userInfo = forwardTo(server, 'get_userInfo');
  static readonly explain_platform_data = forwardTo(server, 'explain_platform_data');
  static readonly subscribeGame = forwardTo(server, 'subscribeGame');
  static readonly reportJdGameData = forwardTo(server, 'report_game_data');
  static readonly feed_setting = forwardTo(server, 'feed_setting');
  static readonly feed_finish = forwardTo(server, 'feed_finish');
  static readonly reportLog = forwardTo(server, 'report_log');
  static readonly requestHttp = forwardTo(server, 'request');

  static jumpOut(_id: unknown, toAppid: string, pkgName?: string, path?: string, callback?: Callback): void {
    ServerFacade.ch?.jump_out({ _id, toAppid, pkgName, path }, callback);
  }

  /** Makes the server count each return to the game. */
  static onStart(): void {
    ServerFacade.ch?.on_show();
  }

  static register_callback(): void {
    ServerFacade.ch?.register_callback('on_show', () => {});
  }

  /** Sends the player's level to the ranking, unless rankings are off or the player's profile isn't known yet. */
  static update_level_info(level: number, callback?: Callback, group = 'level'): void {
    const player = ranked();
    if (!player) return;
    ServerFacade.ch?.update_level_info(level, player.avatarUrl, player.nickName, callback, group);
  }

  static update_user_data(record: object, callback?: Callback): void {
    if (ranked()) ServerFacade.ch?.update_user_data(record, callback);
  }

  /** Gets a ranking, which is cached for some minutes. `force` clears the cache of all rankings. */
  static get_world_rank(callback?: Callback, group = 'level', force = false): void {
    if (!ServerFacade.ch || !switches().isShowRank) return;
    const global = flags();
    const age = clock.wallClock() - global.rank_info_time;
    if (force || age >= switches().get_rank_time_dele) global.rank_info = {};
    const known = global.rank_info[group];
    if (known) {
      callback?.(known);
      return;
    }
    ServerFacade.ch.get_world_rank((ranks) => {
      global.rank_info[group] = ranks;
      global.rank_info_time = clock.wallClock();
      callback?.(ranks);
    }, group);
  }
}

function server(): ServerPlatform | null {
  return ServerFacade.ch;
}

function ranked(): { avatarUrl?: string; nickName?: string } | null {
  return switches().isShowRank ? flags().user_info : null;
}

/** Creates the connection to the server; null without the platform's API object or a login for the platform. */
function makeServer(): ServerPlatform | null {
  const { h, ch } = MainChannel.mainCH;
  const isAlone = layerState.DebugSwitch0 || h === ChannelId.Android_233 || isOffline();
  const platform = isAlone ? {} : ch;
  if (!platform) return null;
  if (h === ChannelId.IOS_KESHENG) return new CustomEventServer(platform);
  const made = new ServerPlatform(platform);
  return made.PlatformSdk ? made : null;
}

/** Whether this platform uses `SERVER_DATA` if the server doesn't answer. Only matters with `Default_Switch` on. */
function goesByFallback(): boolean {
  const { h } = MainChannel.mainCH;
  if (h === ChannelId.HUAWEI || h === ChannelId.HONOR) return false;
  return h !== ChannelId.VIVO || clock.wallClock() - layerState.pack_time >= FRESH_BUILD;
}
