import { MainChannel } from '../channel/main-channel';
import { ChannelId, CustomSlot } from '../settings/enums';
import { flags } from '../settings/layer-state';

/** Handles the "more games" button, on platforms that have such games to show. */
export function onBtnMore(): void {
  const channel = MainChannel.mainCH;
  switch (channel.h) {
    case ChannelId.ZJ:
      channel.showMoreGamesModal();
      break;
    case ChannelId.OPPO:
      channel.showGamePortalAd();
      break;
    case ChannelId.WEIXIN:
      channel.showCustomAdWx(CustomSlot.Matrix);
      break;
    case ChannelId.QQ:
      channel.showAppBox();
      break;
    case ChannelId.XIAOMI:
    case ChannelId.HONOR:
      channel.showBoxPortalAd();
      break;
  }
}

/** Shares the recording of the last game. Only the first share of a session earns the reward (`onAward`). */
export function onBtnRecordShare(onShared?: (() => void) | null, onAward?: (() => void) | null): void {
  const channel = MainChannel.mainCH;
  if (channel.h === ChannelId.WEIXIN) channel.operateGameRecorderVideo();
  if (channel.h !== ChannelId.ZJ) return;
  channel.recordShare((shared: boolean) => {
    if (!shared) return;
    if (flags().share_award) {
      flags().share_award = false;
      onAward?.();
    }
    onShared?.();
  });
}
