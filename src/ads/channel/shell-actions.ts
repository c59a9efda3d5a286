import type { ShellBridge } from '../../engine';
import { flags } from '../settings/layer-state';
import { pageGlobal } from './hosts';
import { parseIfText } from './switch-record';

const REWARDED = 'onVideoAdReward';
const SWITCH_REQUEST = 'requestCustomData';
const TOAST_TIME = 2000;

type Answer = ((answer: unknown) => void) | null;

function findBridge(): ShellBridge | null {
  const bridge = pageGlobal('JSBridge') as ShellBridge | null;
  return typeof bridge?.exec === 'function' ? bridge : null;
}

/** Reads the native app's reply: switch data for a switch request, otherwise whether the player earned a reward. */
function readReply(action: string, reply: unknown): unknown {
  const record = parseIfText(reply) as { value?: unknown } | null;
  const value = record?.value;
  return action === SWITCH_REQUEST ? (value ?? record) : value === REWARDED;
}

/** Requests that the game sends to the native app around it. */
export class JSBridgeActions {
  static PLUGIN_NAME = 'JSBridgePlugin';

  /**
   * Sends a request to the native app and passes its first reply to `answer`, or false if the app reports an error.
   * Outside the app, `answer` gets true at once.
   */
  static callNativeAction(
    action: string,
    args: unknown[] = [],
    context: object | null = null,
    answer: Answer = null,
  ): void {
    const bridge = findBridge();
    if (!bridge) {
      answer?.call(context, true);
      return;
    }
    // `answer` must run after `exec` has returned; otherwise an error in `answer` would be taken for one of the app.
    let calling = true;
    let settled = false;
    let result: unknown;
    const settle = (value: unknown) => {
      if (settled) return;
      settled = true;
      result = value;
      if (!calling) answer?.call(context, value);
    };
    const succeed = (reply: unknown) => {
      let value: unknown = false;
      try {
        value = readReply(action, reply);
      } catch {
        // An unreadable reply counts as failure.
      }
      settle(value);
    };
    try {
      bridge.exec(succeed, () => settle(false), JSBridgeActions.PLUGIN_NAME, action, args);
    } catch {
      settle(false);
    }
    calling = false;
    if (settled) answer?.call(context, result);
  }

  static showRewardVideoAdToKs(context: object | null, answer: Answer = null): void {
    JSBridgeActions.callNativeAction('fetchRewardVideoAd', [], context, answer);
  }

  static showInterstitialAdToKs(index: number, context: object | null = null, answer: Answer = null): void {
    JSBridgeActions.callNativeAction('fetchInterstitialAd', [{ index }], context, answer);
  }

  static showFullVideoAdToKs(index: number, context: object | null = null, answer: Answer = null): void {
    JSBridgeActions.callNativeAction('fetchFullVideoAd', [{ index }], context, answer);
  }

  static showBannerAdToKs(
    isShow: boolean,
    index = 0,
    context: object | null = null,
    answer: Answer = null,
  ): void {
    JSBridgeActions.callNativeAction('fetchBannerAd', [{ isShow, index }], context, answer);
  }

  static showFeedAdToKs(
    isShow: boolean,
    index = 0,
    context: object | null = null,
    answer: Answer = null,
  ): void {
    JSBridgeActions.callNativeAction('fetchFeedAd', [{ isShow, index }], context, answer);
  }

  static getVibrate(): void {
    if (flags().shake_switch !== 0) JSBridgeActions.callNativeAction('getVibrate');
  }

  static showToast(title: string, time = TOAST_TIME): void {
    JSBridgeActions.callNativeAction('showToast', [{ title, time }]);
  }

  static getCustomSwitch(context: object | null = null, answer: Answer = null): void {
    JSBridgeActions.callNativeAction(SWITCH_REQUEST, [], context, answer);
  }
}
