import { reportRegistration } from '../attribution/milestones';
import { MainChannel } from '../channel/main-channel';
import { SwitchManager } from '../pacing/switch-manager';
import { ChannelId, CustomSlot } from '../settings/enums';
import { flags, isWithoutAdverts, layerState, switches } from '../settings/layer-state';
import { afterClosing, layOut, type Scene, type SceneSteps, type Shown, type Steps } from './scene-steps';
import { notifyShortcutInstalled, type ShortcutAnswer } from './shortcut';
import {
  closeColumns,
  closeInterstitial,
  closeSides,
  setBanner,
  setBottom,
  setColumns,
  setNormalIcon,
  setNormalSides,
} from './standing-adverts';

const plainBanner = ({ banner }: Scene): void => setBanner(banner);

const wantedBanner = ({ banner }: Scene): void => setBanner(banner === true && switches().other_banner === 1);

const OPENING: SceneSteps<Scene> = {
  [ChannelId.ZJ]: [plainBanner],
  [ChannelId.ALIPAY]: [plainBanner],
  [ChannelId.VIVO]: [
    setNormalIcon,
    (scene) => {
      if (switches().vivobanner !== 0) {
        wantedBanner(scene);
        return;
      }
      MainChannel.mainCH.hideBannerAd();
      MainChannel.mainCH.hideBoxPortalAd();
    },
  ],
  [ChannelId.OPPO]: [setNormalIcon, wantedBanner],
  [ChannelId.WEIXIN]: [
    setNormalSides,
    setColumns,
    ({ banner }) => {
      if (switches().other_banner !== 0) setBottom(banner);
    },
  ],
  [ChannelId.QQ]: [setNormalSides, ({ banner }) => setBottom(banner && switches().other_banner === 1)],
  [ChannelId.WEB_360]: [() => MainChannel.mainCH.showInfoFlow()],
  [ChannelId.XIAOMI]: [({ banner }) => setBanner(banner === true && switches().other_banner !== 0)],
  [ChannelId.HONOR]: [
    ({ banner }) => {
      const isBox = banner === true && switches().showBoxBanner !== 0;
      setBanner(isBox ? false : banner);
      if (isBox) MainChannel.mainCH.showBoxBannerAd();
    },
  ],
};

/**
 * On WEIXIN, after every `EndLevelCustom` games, shows a page of adverts for other games in place of all other adverts.
 * Returns true if it did.
 */
function showMatrix(): boolean {
  const channel = MainChannel.mainCH;
  if (channel.h !== ChannelId.WEIXIN) return false;
  channel.stopGameRecorder();
  const { EndCustom, EndLevelCustom } = switches();
  if (EndCustom !== 1 || flags().game_num % EndLevelCustom !== 0) return false;
  channel.hideCustomAdWx();
  channel.showCustomAdWx(CustomSlot.Matrix);
  return true;
}

/** The open result scene, if any. Callbacks from the adverts of closed result scenes are ignored. */
let latest: Scene | null = null;
const isOpen = (scene: Scene): boolean => latest === scene && !layerState.isGaming;

/**
 * On VIVO, shows a banner if no full-screen advert was shown: an ordinary one if `vivobanner` is on, otherwise the
 * platform's banner for other games.
 */
function fillIn(scene: Scene): void {
  if (MainChannel.mainCH.h !== ChannelId.VIVO) return;
  if (switches().vivobanner !== 0) {
    wantedBanner(scene);
    return;
  }
  MainChannel.mainCH.showBoxBannerAd((shown: unknown) => {
    if (!shown && isOpen(scene)) wantedBanner(scene);
  });
}

/**
 * Call when the result screen opens: sets up its adverts. Also calls `onShortcut`; if `show_shortcut_result` is on,
 * only if the game has an icon on the phone's desktop.
 */
export function openSceneResult(
  banner: Shown = true,
  left: Shown = true,
  right: Shown = true,
  onShortcut?: ShortcutAnswer,
): void {
  layerState.isGaming = false;
  flags().isResultNum += 1;
  if (isWithoutAdverts()) return;
  reportRegistration();
  if (showMatrix()) return;
  const scene = { banner, left, right };
  layOut(OPENING, scene);
  latest = scene;
  let answered = false;
  SwitchManager.showScreen(
    1,
    (shown) => {
      // If an advert was shown, this callback runs a second time when the advert closes.
      if (answered || !isOpen(scene)) return;
      answered = true;
      if (!shown) fillIn(scene);
    },
    1,
  );
  if (switches().show_shortcut_result !== 0) notifyShortcutInstalled(onShortcut);
  else onShortcut?.();
}

interface ClosedResult extends Scene {
  interstitial: Shown;
}

const bannerBack = ({ banner }: Scene): void => setBanner(afterClosing(banner));

const OTHERS: Steps<ClosedResult> = [() => MainChannel.mainCH.hideBoxBannerAd(), bannerBack];

const OPPO: Steps<ClosedResult> = [
  closeInterstitial,
  ({ left }) => setNormalIcon({ left: afterClosing(left) }),
  ...OTHERS,
];

const CLOSING: SceneSteps<ClosedResult> = {
  [ChannelId.WEIXIN]: [
    closeSides,
    closeColumns,
    ({ banner }) => setBottom(afterClosing(banner)),
    () => MainChannel.mainCH.hideCustomAdsWx(CustomSlot.Matrix),
  ],
  [ChannelId.ALIPAY]: [bannerBack],
  [ChannelId.QQ]: [
    closeSides,
    ({ banner }) => {
      if (switches().other_banner === 1) setBottom(afterClosing(banner));
    },
  ],
  [ChannelId.VIVO]: [() => MainChannel.mainCH.showBoxPortalAd(), ...OPPO],
  [ChannelId.OPPO]: OPPO,
  others: OTHERS,
};

/**
 * Call when the result screen closes. True hides an advert; false shows it again, except for `interstitial`, the
 * full-screen advert over the result.
 */
export function closeSceneResult(
  banner: Shown = true,
  left: Shown = true,
  right: Shown = true,
  interstitial: Shown = null,
): void {
  latest = null;
  if (!isWithoutAdverts()) layOut(CLOSING, { banner, left, right, interstitial });
}
