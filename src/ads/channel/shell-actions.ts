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

/** The switch data for a switch request, for everything else whether a reward was earned. */
function readReply(action: string, reply: unknown): unknown {
  const record = parseIfText(reply) as { value?: unknown } | null;
  const value = record?.value;
  return action === SWITCH_REQUEST ? (value ?? record) : value === REWARDED;
}

/** The requests that the phone app around the game understands. */
export class JSBridgeActions {
  static PLUGIN_NAME = 'JSBridgePlugin';

  /**
   * Answers exactly once, whatever the shell does: only its first reply counts, a fault counts as failure. Without
   * a shell everything succeeds at once.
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
    // A reply inside the call waits until the call is over: an error of the caller's own is then no fault of the shell.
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
        // Unreadable replies are failures.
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
