import { throwLater } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import { AdResult, ChannelId } from '../settings/enums';
import { switches } from '../settings/layer-state';
import { AdEvent } from './events';
import { showVideoAd } from './rewarded-video';

type Step = () => void;

/** Platforms with the quick-click chest. */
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

/** Platforms whose shell shows the privacy page. */
const SHELL_PRIVACY: readonly ChannelId[] = [
  ChannelId.IOS_KESHENG,
  ChannelId.Android_233,
  ChannelId.Android_KS,
];

/** What waits for each closing event; a step that never closed must not hold on to its old follower. */
const waiting = new Map<string, Step>();

/** Runs `step`, and `next` once it has fired its closing event. A step that cannot open is passed over. */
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

/** Between the end of a game and its result: a chest when it is due, on ZJ only after a record hint. */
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

/** Before a game: trying a skin when that is due. */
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

/** Answers 0 without a video, 1 after one that ended or was closed, 2 when one has loaded and is about to play. */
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

/** Where the shell shows the privacy page, `next` never runs. */
export function IsOpenNativePrivacy(next?: Step | null): void {
  if (SHELL_PRIVACY.includes(MainChannel.mainCH.h)) MainChannel.mainCH.openPrivacy();
  else next?.();
}
