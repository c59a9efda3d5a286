import { reportRegistration } from '../attribution/milestones';
import { MainChannel } from '../channel/main-channel';
import { SwitchManager } from '../pacing/switch-manager';
import { ChannelId } from '../settings/enums';
import { flags, isWithoutAdverts, layerState, switches } from '../settings/layer-state';
import {
  dropTimers,
  later,
  layOut,
  type Scene,
  type SceneSteps,
  type Shown,
  type Steps,
} from './scene-steps';
import { checkShortcut, type ShortcutAnswer } from './shortcut';
import {
  setBanner,
  setBottom,
  setColumns,
  setIcon,
  setNormalIcon,
  setNormalSides,
  setSides,
} from './standing-adverts';

/** Milliseconds from opening the home scene to the second check for the game's icon on the phone's desktop. */
const SECOND_LOOK = 1000;

interface HomeScene extends Scene {
  /** Delays in ms before each kind of advert is shown. */
  bannerDelay: number;
  portalDelay: number;
  interstitialDelay: number;
}

function bannerLater({ banner, bannerDelay }: HomeScene): void {
  if (banner) later(bannerDelay, () => setBanner(true));
  else setBanner(false);
}

const bannerNow = ({ banner }: HomeScene): void => setBanner(banner === true);

/** Shows one interstitial per session, when the home scene first opens. */
function firstInterstitial(delay: number): void {
  if (switches().OpeningInt !== 1 || !flags().show_home_interstitialAd) return;
  flags().show_home_interstitialAd = false;
  later(delay, () => MainChannel.mainCH.showInterstitialAd());
}

function wechatSlots(scene: HomeScene): void {
  const { HorizontalBanner } = switches();
  if (HorizontalBanner !== 1 && HorizontalBanner !== 2) return;
  setBottom(scene.banner === true);
  setNormalSides(scene);
  setColumns(scene);
}

const BOXES: Steps<HomeScene> = [
  bannerLater,
  ({ portalDelay }) => later(portalDelay, () => MainChannel.mainCH.showBoxPortalAd()),
  (scene) => later(scene.bannerDelay, () => setNormalIcon(scene)),
];

const OPENING: SceneSteps<HomeScene> = {
  [ChannelId.ZJ]: [bannerLater],
  [ChannelId.HUAWEI]: [bannerLater],
  [ChannelId.XIAOMI]: [
    (scene) => bannerLater({ ...scene, banner: scene.banner && switches().other_banner !== 0 }),
  ],
  [ChannelId.VIVO]: BOXES,
  [ChannelId.OPPO]: BOXES,
  [ChannelId.WEIXIN]: [
    () => MainChannel.mainCH.initBannerId(),
    wechatSlots,
    () => firstInterstitial(switches().open_delay_interval_time),
  ],
  [ChannelId.QQ]: [
    (scene) =>
      later(scene.bannerDelay, () => {
        setBottom(scene.banner && switches().other_banner !== 0);
        setNormalSides(scene);
      }),
    ({ interstitialDelay }) => firstInterstitial(interstitialDelay),
  ],
  [ChannelId.ALIPAY]: [bannerNow],
  [ChannelId.IOS_KESHENG]: [bannerNow],
  [ChannelId.HONOR]: [bannerNow, ({ interstitialDelay }) => firstInterstitial(interstitialDelay)],
  [ChannelId.WEB_360]: [
    ({ interstitialDelay }) =>
      later(interstitialDelay, () => {
        MainChannel.mainCH.showShopWindow();
        MainChannel.mainCH.showInfoFlow();
      }),
  ],
};

/**
 * Call when the home scene opens: sets up its adverts. From now on, `onShortcut` gets the result of every check for the
 * game's icon on the phone's desktop.
 */
export function openSceneHome(
  onShortcut?: ShortcutAnswer,
  banner: Shown = true,
  bannerDelay = 1000,
  portalDelay = 2000,
  left: Shown = true,
  right: Shown = true,
  interstitialDelay = 1,
): void {
  dropTimers();
  flags().is_game_back = false;
  if (isWithoutAdverts()) return;
  reportRegistration();
  layOut(OPENING, { banner, left, right, bannerDelay, portalDelay, interstitialDelay });
  if (onShortcut) layerState.onShortcutInstalled = onShortcut;
  checkShortcut();
  later(SECOND_LOOK, () => {
    try {
      checkShortcut();
    } catch {
      // `onShortcut` may throw an error if the screen that it updates has closed by now.
    }
  });
  SwitchManager.creatCustomIcon();
}

const hideBanner = ({ banner }: Scene): void => {
  if (banner) setBanner(false);
};

const hideSlots = ({ banner, left, right }: Scene): void => {
  if (banner) setBottom(false);
  setSides({ left: left ? false : null, right: right ? false : null });
};

const XIAOMI: Steps<Scene> = [
  ({ left, right }) => {
    if (left || right) MainChannel.mainCH.hideBoxSuspendAd();
  },
  hideBanner,
];

const OPPO: Steps<Scene> = [
  ({ left, right }) => {
    if (left || right) setIcon(false);
  },
  ...XIAOMI,
];

const CLOSING: SceneSteps<Scene> = {
  [ChannelId.WEIXIN]: [hideSlots],
  [ChannelId.QQ]: [hideSlots],
  [ChannelId.VIVO]: [() => MainChannel.mainCH.showBoxPortalAd(), ...OPPO],
  [ChannelId.OPPO]: OPPO,
  [ChannelId.XIAOMI]: XIAOMI,
  others: [hideBanner],
};

/** Call when the home scene closes. True hides an advert; other values leave it as it is. */
export function closeSceneHome(banner: Shown = true, left: Shown = true, right: Shown = true): void {
  layOut(CLOSING, { banner, left, right });
  dropTimers();
}
