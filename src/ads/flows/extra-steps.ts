import { throwLater } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import { AdResult, ChannelId } from '../settings/enums';
import { switches } from '../settings/layer-state';
import { AdEvent } from './events';
import { showVideoAd } from './rewarded-video';

type Step = () => void;

/** Platforms that offer the chest that the player opens by tapping fast. */
const QUICK_CLICK: readonly ChannelId[] = [
  ChannelId.ZJ,
  ChannelId.VIVO,
  ChannelId.OPPO,
  ChannelId.QQ,
  ChannelId.WEIXIN,
  ChannelId.HONOR,
  ChannelId.XIAOMI,
  ChannelId.JD,
  ChannelId.ALIPAY,
];

/** Platforms on which the native app shows the privacy page. */
const SHELL_PRIVACY: readonly ChannelId[] = [
  ChannelId.IOS_KESHENG,
  ChannelId.Android_233,
  ChannelId.Android_KS,
];

/**
 * Callbacks that wait for an optional screen to close, by closing event. A new callback replaces an older one whose
 * screen never closed.
 */
const waiting = new Map<string, Step>();

/**
 * Opens an optional screen by calling `step`, and runs `next` at the event `closing`. If `step` throws, reports the
 * error and runs `next` at once.
 */
function runStep(step: Step, closing: string, next: Step): void {
  const older = waiting.get(closing);
  if (older) AdEvent.dispatcher.off(closing, waiting, older);
  const proceed = () => {
    waiting.delete(closing);
    next();
  };
  waiting.set(closing, proceed);
  AdEvent.dispatcher.once(closing, waiting, proceed);
  try {
    step();
  } catch (error) {
    if (waiting.get(closing) !== proceed) throw error;
    AdEvent.dispatcher.off(closing, waiting, proceed);
    throwLater(error);
    proceed();
  }
}

/**
 * Runs after a game: opens a chest if one is due, then calls `next`. On Douyin (`ZJ`), a hint about the game's
 * recording opens before the chest; if `recordHint` is missing there, the chest is skipped, too.
 */
export function IsOpenRecordHint(next: Step, recordHint?: Step | null, chest?: Step | null): void {
  const chestDue = chest && switches().showOpenBox() ? chest : null;
  const openChest = chestDue ? () => runStep(chestDue, AdEvent.close_chest, next) : next;
  if (MainChannel.mainCH.h !== ChannelId.ZJ) {
    openChest();
    return;
  }
  MainChannel.mainCH.stopGameRecorderManager();
  if (recordHint) runStep(recordHint, AdEvent.close_record, openChest);
  else next();
}

/** Runs before a game: offers the player a skin to try if that is due, then runs `next`. */
export function IsOpenStartTry(openTry: Step, next: Step, condition?: (() => boolean) | null): void {
  if ((!condition || condition()) && switches().showStartTry()) {
    runStep(openTry, AdEvent.close_start_try, next);
  } else {
    next();
  }
}

export function IsOpenQuickClick(next?: Step | null, openQuickClick?: Step | null): void {
  const follow = next ?? (() => {});
  if (QUICK_CLICK.includes(MainChannel.mainCH.h) && switches().showQuickClick()) {
    runStep(openQuickClick ?? (() => {}), AdEvent.close_quick_click, follow);
  } else {
    follow();
  }
}

/**
 * Plays a video before the game if one is due. `answer` gets 1 when the video has been watched or closed, or 0 if none
 * was played. Some platforms send 2 first, when the video has loaded.
 */
export function IsShowStartVideo(answer: (code: 0 | 1 | 2) => void): void {
  if (!switches().showGameVideo()) {
    answer(0);
    return;
  }
  let ended = false;
  const end = (code: 0 | 1) => {
    if (!ended) answer(code);
    ended = true;
  };
  showVideoAd(
    () => end(1),
    (result) => end(Number(result) === AdResult.onFail ? 1 : 0),
    () => answer(2),
    false,
  );
}

/** Opens the native app's privacy page. On platforms without one, runs `next` instead. */
export function IsOpenNativePrivacy(next?: Step | null): void {
  if (SHELL_PRIVACY.includes(MainChannel.mainCH.h)) MainChannel.mainCH.openPrivacy();
  else next?.();
}
