import { MainChannel } from '../channel/main-channel';
import type { SceneKind } from '../pacing/screen-adverts';
import { SwitchManager } from '../pacing/switch-manager';
import { ChannelId } from '../settings/enums';
import { isWithoutAdverts, layerState, switches } from '../settings/layer-state';
import { afterClosing, layOut, type Scene, type SceneSteps, type Shown, type Steps } from './scene-steps';
import {
  closeColumns,
  closeInterstitial,
  closeSides,
  setBanner,
  setBottom,
  setColumns,
  setIcon,
  setNormalIcon,
  setNormalSides,
} from './standing-adverts';

interface OpenScene extends Scene {
  /** Whether a full-screen advert may be shown. */
  screen: boolean;
  kind?: SceneKind;
  placement?: number;
}

const wanted = (banner: Shown): Shown => banner && switches().other_banner === 1;

function screenAdvert({ screen, kind = 2, placement = 2 }: OpenScene): void {
  if (screen) SwitchManager.showScreen(kind, null, placement);
}

const bottom = ({ banner }: OpenScene): void => setBottom(wanted(banner));

const OTHERS: Steps<OpenScene> = [({ banner }) => setBanner(wanted(banner)), screenAdvert];

const WITH_ICON: Steps<OpenScene> = [setNormalIcon, ...OTHERS];

const OPENING: SceneSteps<OpenScene> = {
  [ChannelId.WEIXIN]: [setNormalSides, setColumns, bottom, screenAdvert],
  [ChannelId.QQ]: [setNormalSides, bottom, screenAdvert],
  [ChannelId.ALIPAY]: [({ banner }) => setBanner(wanted(banner) === true)],
  [ChannelId.WEB_360]: [() => MainChannel.mainCH.showInfoFlow()],
  [ChannelId.XIAOMI]: [() => setBanner(wanted(true) || null), screenAdvert],
  [ChannelId.VIVO]: WITH_ICON,
  [ChannelId.OPPO]: WITH_ICON,
  others: OTHERS,
};

/** Call when a scene other than home and result opens: sets up its adverts. */
export function openSceneOther(
  banner: Shown = true,
  left: Shown = true,
  right: Shown = true,
  screen = true,
  kind?: SceneKind,
  placement?: number,
  sceneName?: string,
): void {
  if (isWithoutAdverts()) return;
  if (sceneName) layerState.otherSceneName = sceneName;
  layOut(OPENING, { banner, left, right, screen, kind, placement });
}

interface ClosedScene extends Scene {
  interstitial: Shown;
  inGame: boolean;
}

const bannerBack = ({ banner, inGame }: ClosedScene): Shown =>
  afterClosing(banner, inGame ? switches().enter_game_banner === 1 : switches().other_banner !== 0);

const OPPO: Steps<ClosedScene> = [
  closeInterstitial,
  ({ left, inGame }) =>
    setIcon(afterClosing(left, inGame ? switches().icon_game === 1 : switches().icon_normal !== 0)),
  (scene) => setBanner(bannerBack(scene)),
];

const CLOSING: SceneSteps<ClosedScene> = {
  [ChannelId.WEIXIN]: [closeSides, closeColumns, (scene) => setBottom(bannerBack(scene))],
  [ChannelId.QQ]: [closeSides, (scene) => setBottom(bannerBack(scene))],
  [ChannelId.ALIPAY]: [(scene) => setBanner(bannerBack(scene))],
  [ChannelId.XIAOMI]: [() => setBanner(wanted(true) ? false : null)],
  [ChannelId.VIVO]: [
    ({ interstitial }) => {
      if (interstitial) MainChannel.mainCH.hideCustomAd();
    },
    ...OPPO,
  ],
  [ChannelId.OPPO]: OPPO,
  others: [({ banner }) => setBanner(afterClosing(banner))],
};

/**
 * Call when a scene other than home and result closes. True hides an advert; false shows it again, except for
 * `interstitial`, the full-screen advert over the scene.
 */
export function closeSceneOther(
  banner: Shown = true,
  left: Shown = true,
  right: Shown = true,
  interstitial: Shown = null,
  inGame = false,
): void {
  if (isWithoutAdverts()) return;
  layerState.otherSceneName = null;
  layOut(CLOSING, { banner, left, right, interstitial, inGame });
}
