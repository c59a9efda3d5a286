import { clock } from '../../engine';
import * as W from '../../framework';
import { interstitialDue } from '../channel/interstitial-gate';
import { MainChannel } from '../channel/main-channel';
import { ChannelId, CustomAdType } from '../settings/enums';
import { flags, layerState, param, switches } from '../settings/layer-state';
import type { Placement } from '../settings/placements';
import { canvasSize } from '../settings/screen';
import { type Done, placeOnScreen, tellShown } from './custom-adverts';

/** Kind of scene in which an advert is shown: 1 for the result scene, 2 for any other. */
export type SceneKind = 1 | 2;

interface ScreenRequest {
  /**
   * Stores the time of the last advert and, on HUAWEI, whether a native one was shown (`is_show`). Also the owner of
   * the timers that delay adverts.
   */
  pace: { interstitial_time: number; is_show: boolean };
  done?: Done;
  /** Which of two positions a custom advert gets: 1 or 2. */
  placement?: number;
  /** Whether to ignore the platform's minimum interval between adverts. */
  force: boolean;
}

type Advert = (request: ScreenRequest) => void;

// Wrappers: `delayed` shows an advert later, `ifDue` only after the minimum interval; `noted` stores when it is shown

const delayed =
  (advert: Advert): Advert =>
  (request) =>
    clock.once(switches().delay_screen_time, request.pace, () => advert(request));

const ifDue =
  (advert: Advert): Advert =>
  (request) => {
    if (interstitialDue(request.pace.interstitial_time)) advert(request);
    else request.done?.(false);
  };

const noted =
  (advert: Advert): Advert =>
  (request) => {
    request.pace.interstitial_time = clock.wallClock();
    advert(request);
  };

const interstitial: Advert = () => MainChannel.mainCH.showInterstitialAd();
const toldInterstitial: Advert = ({ done }) => MainChannel.mainCH.showInterstitialAd(done);
const pacedInterstitial: Advert = ({ done, force }) => MainChannel.mainCH.showInterstitialAd(done, force);
const fullVideo: Advert = () => MainChannel.mainCH.showFullVideoAd();

const topOf = ({ top, top1 }: Placement, placement?: number) => (placement !== 2 && top1 ? top1 : top);

function createCustom(
  slot: number,
  place: Placement | undefined,
  { done, placement }: ScreenRequest,
  force: boolean,
) {
  if (!place) return;
  const top = topOf(place, placement);
  MainChannel.mainCH.createCustomAd(place.left, top, slot, 0, force, tellShown(done), false);
}

const vivoCustom: Advert = (request) =>
  createCustom(1, placeOnScreen(param().Vivo.CustomAdPos), request, request.force);

const xiaomiCustom: Advert = (request) =>
  createCustom(0, placeOnScreen(param().Xm.CustomAdPos), request, switches().normal_screen_other === 1);

const oppoCustom: Advert = ({ placement, force }) => {
  const type = CustomAdType.Interstitial;
  const place = placeOnScreen(param().Oppo.CustomAdsPos, type);
  if (!place) return;
  const { left, width } = place;
  const style = { ...(left ? { left } : {}), top: topOf(place, placement), width };
  MainChannel.mainCH.createCustomAds(type, style, force, null, false);
};

/** Shows the custom advert or an interstitial, as the remote switch `show_screen_custom` says (2: chosen at random). */
const chosen =
  (custom: Advert): Advert =>
  (request) => {
    const choice = switches().show_screen_custom;
    const isCustom = choice === 1 || (choice === 2 && W.Ran.bool(0.5));
    (isCustom ? custom : pacedInterstitial)(request);
  };

/** Requests a native advert and passes it to the game, which draws it. If several arrive, only the first is used. */
const huaweiNative: Advert = (request) => {
  let handedOn = false;
  request.pace.is_show = false;
  MainChannel.mainCH.createNativeAd((advert: unknown) => {
    if (!advert) {
      request.done?.(false);
      return;
    }
    request.pace.interstitial_time = clock.wallClock();
    if (handedOn || !MainChannel.mainCH.adContent) return;
    handedOn = true;
    request.pace.is_show = true;
    delayed(() => {
      layerState.onOpenNative?.(advert);
      request.done?.(true);
    })(request);
  });
};

const honorNative: Advert = () => {
  const channel = MainChannel.mainCH;
  const { width, height } = canvasSize();
  if (flags().bannerShow && width > height) channel.hideBannerAd();
  channel.showNativeAd((result: unknown) => layerState.onOpenNative?.(result));
};

interface Rule {
  result: Advert;
  other: Advert;
  /** If true, `done` isn't called when the remote switches forbid the advert. */
  quiet?: boolean;
}

const both = (advert: Advert): Rule => ({ result: advert, other: advert });

const SPACED: Rule = { result: delayed(toldInterstitial), other: ifDue(noted(delayed(toldInterstitial))) };

/**
 * Full-screen adverts for the result scene and for any other scene, by platform. Platforms that aren't listed show none
 * and don't call `done`.
 */
const RULES: Partial<Record<ChannelId, Rule>> = {
  [ChannelId.ZJ]: both(delayed(toldInterstitial)),
  [ChannelId.KUAI]: both(delayed(pacedInterstitial)),
  [ChannelId.VIVO]: both(delayed(chosen(vivoCustom))),
  [ChannelId.OPPO]: both(delayed(chosen(oppoCustom))),
  [ChannelId.WEIXIN]: SPACED,
  [ChannelId.ALIPAY]: SPACED,
  [ChannelId.QQ]: SPACED,
  [ChannelId.IOS_KESHENG]: {
    result: delayed((request) => (W.Ran.bool(0.4) ? fullVideo : interstitial)(request)),
    other: delayed(() => MainChannel.mainCH.showInterstitialAd(null, 2)),
  },
  [ChannelId.Android_233]: { result: delayed(fullVideo), other: delayed(interstitial) },
  [ChannelId.XIAOMI]: { result: delayed(interstitial), other: delayed(xiaomiCustom), quiet: true },
  [ChannelId.HUAWEI]: { result: delayed(interstitial), other: ifDue(huaweiNative), quiet: true },
  [ChannelId.HONOR]: {
    result: delayed(noted(interstitial)),
    other: ifDue(delayed(noted(honorNative))),
    quiet: true,
  },
};

/** Shows a full-screen advert when a scene opens, if the remote switches allow it. */
export function showScreenAdvert(
  pace: ScreenRequest['pace'],
  kind: SceneKind,
  done?: Done,
  placement?: number,
): void {
  const rule = RULES[MainChannel.mainCH.h];
  if (!rule) return;
  const { normal_screen, normal_screen_other } = switches();
  const afterResult = kind === 1;
  if (afterResult ? normal_screen : normal_screen_other) {
    const force = afterResult && normal_screen === 1;
    (afterResult ? rule.result : rule.other)({ pace, done, placement, force });
  } else if (!rule.quiet) {
    done?.(false);
  }
}
