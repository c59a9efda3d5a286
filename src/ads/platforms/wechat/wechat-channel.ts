import { AdCache } from '../../cache/ad-cache';
import { ask, call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';
import { SAVE_KEYS } from '../../settings/save-keys';
import type { YesNo } from '../shared/host-services';
import { offer, permissions, privacy } from '../shared/operation-groups';
import { openImageMenu, openShareMenu } from './share-cards';
import { VideoUnitsChannel } from './video-units';

/** Permission to see which of the player's friends play the game. */
export const FRIENDS = 'scope.WxFriendInteraction';

interface ProfileResult {
  userInfo?: object;
}

/** Base class of the full WeChat channel and of the one for videos only. */
export abstract class WechatChannel extends VideoUnitsChannel {
  share_start_time = 0;
  share_end_time = 0;
  share_num = 0;

  override showShareMenu(): void {
    this.setShareAppMessage();
    openShareMenu(this.ch);
  }

  override showShareImageMenu(): void {
    openImageMenu(this.ch);
  }

  override getUserProfile(answer?: (profile: ProfileResult | false) => void): void {
    ask(this.ch, 'getUserProfile', {
      desc: '获取您的微信个人信息',
      success: (result: ProfileResult) => {
        flags().user_info = result.userInfo ?? null;
        answer?.(result);
        AdCache.set(SAVE_KEYS.is_user_info, 1);
      },
      fail: () => answer?.(false),
    });
  }

  override reportEvent(name?: string): void {
    call(this.ch, 'reportEvent', name);
  }

  override sendStageStartEvent(name?: unknown): void {
    call(this.ch, 'reportEvent', `length_${name}`);
  }

  override sendStageLevelEvent(name?: string, data?: unknown): void {
    call(this.ch, 'reportEvent', name, data);
  }

  /** Reads the player's profile from the platform, without checking the permission first. */
  protected readUserInfo(answer?: YesNo): void {
    ask(this.ch, 'getUserInfo', {
      success: ({ rawData, userInfo }: ProfileResult & { rawData?: unknown }) => {
        this.userInfo = rawData;
        if (userInfo) flags().user_info = userInfo;
        answer?.(Boolean(userInfo));
        if (userInfo) AdCache.set(SAVE_KEYS.is_user_info, 1);
      },
      fail: () => answer?.(false),
    });
  }
}

offer(WechatChannel, permissions(FRIENDS), privacy);
