import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { isWithoutAdverts, switches } from '../settings/layer-state';
import { type Placement, vivoBanner } from '../settings/placements';
import { isLandscape, isPortrait } from '../settings/screen';

/** Position of VIVO's banner during a game: at the upper edge. */
function vivoGameBanner(width: number): Placement {
  if (isPortrait()) return { left: 0, top: 0 };
  return isLandscape() ? { left: (width - 1080) / 2, top: 0 } : {};
}

/** On VIVO and OPPO only: recreates the banner advert at its position during a game (`inGame`) or between games. */
export function changeBanner(inGame = false, show = false): void {
  const channel = MainChannel.mainCH;
  if (channel.h !== ChannelId.VIVO && channel.h !== ChannelId.OPPO) return;
  const { enter_game_banner, other_banner } = switches();
  if ((inGame ? enter_game_banner : other_banner) !== 1 || isWithoutAdverts()) return;
  const { screenWidth, screenHeight } = channel.db;
  if (channel.h === ChannelId.OPPO) channel.createBannerAd(inGame ? { top: 0 } : {});
  else channel.createBannerAd(inGame ? vivoGameBanner(screenWidth) : vivoBanner(screenWidth, screenHeight));
  if (show) channel.showBannerAd();
}
