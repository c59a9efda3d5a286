import { reportRegistration } from '../attribution/milestones';
import { MainChannel } from '../channel/main-channel';
import { showVideoAd } from '../flows/rewarded-video';
import { AdResult, ChannelId } from '../settings/enums';
import { flags, layerState, switches } from '../settings/layer-state';
import { later, layOut, type Scene, type SceneSteps, type Shown, type Steps } from './scene-steps';
import { setBanner, setBottom, setGameSides, setIcon, setSides } from './standing-adverts';

/** Milliseconds between two video recordings of the game. */
const RECORDER_REST = 100;

interface GameScene extends Scene {
  /** Whether to record a video of the game. */
  record: boolean;
}

/** `banner`, or false (hide) if `enter_game_banner` switches banners off during games. */
const wanted = (banner: Shown): Shown => (switches().enter_game_banner === 1 ? banner : false);

const bottom = ({ banner }: GameScene): void => setBottom(wanted(banner));

const OTHERS: Steps<GameScene> = [({ banner }) => setBanner(wanted(banner))];

const XIAOMI: Steps<GameScene> = [() => MainChannel.mainCH.hideBoxSuspendAd(), ...OTHERS];

const WITH_ICON: Steps<GameScene> = [
  ({ left }) => setIcon(switches().icon_game === 1 ? left : false),
  ...XIAOMI,
];

const ENTERING: SceneSteps<GameScene> = {
  [ChannelId.WEIXIN]: [
    ({ record }) => {
      MainChannel.mainCH.stopGameRecorder();
      if (record) later(RECORDER_REST, () => MainChannel.mainCH.startGameRecorder());
    },
    bottom,
    setGameSides,
  ],
  [ChannelId.QQ]: [
    bottom,
    (scene) => {
      if (switches().gameSingleCustomAd === 1) setSides(scene);
    },
  ],
  [ChannelId.ZJ]: [
    ({ record }) => {
      MainChannel.mainCH.stopGameRecorderManager();
      if (record) later(RECORDER_REST, () => MainChannel.mainCH.startGameRecorderManager());
    },
    () => MainChannel.mainCH.hideBannerAd(),
  ],
  [ChannelId.KUAI]: [],
  [ChannelId.VIVO]: WITH_ICON,
  [ChannelId.OPPO]: WITH_ICON,
  [ChannelId.XIAOMI]: XIAOMI,
  others: OTHERS,
};

/**
 * Call when a game begins: adds 1 to `game_num` and sets up the adverts. Not for callers that change `game_num`
 * themselves.
 */
export function onEnterGame(
  record = true,
  showBanner: Shown = true,
  showCustomL: Shown = true,
  showCustomR: Shown = true,
): void {
  flags().game_num += 1;
  flags().is_game_back = true;
  layerState.isGaming = true;
  reportRegistration();
  layOut(ENTERING, { record, banner: showBanner, left: showCustomL, right: showCustomR });
}

interface StartOptions {
  /** Rewards the player for the video before the game; pays gold by default. */
  onReward?: (() => void) | null;
  onResume?: () => void;
  /** Called when the video is about to play. */
  onPause?: () => void;
  record?: boolean;
  showBanner?: Shown;
  showCustomL?: Shown;
  showCustomR?: Shown;
  /** Delay in ms before the game, or the video before it, starts. If the home scene opens meanwhile, neither starts. */
  delay?: number;
}

/** Starts a game, after a video if one is due. */
export function onStartGame({
  onReward = layerState.onAutoVideoReward,
  onResume,
  onPause,
  record,
  showBanner,
  showCustomL,
  showCustomR,
  delay = 200,
}: StartOptions = {}): void {
  const enter = () => onEnterGame(record, showBanner, showCustomL, showCustomR);
  let goesOn = false;
  const goOn = (paid: boolean) => {
    if (paid) onReward?.();
    // If the video's end is reported too late, the game has already started: only the reward is still paid.
    if (goesOn) return;
    goesOn = true;
    onResume?.();
    enter();
  };
  const start = () => {
    if (!switches().showGameVideo()) {
      enter();
      return;
    }
    // The player didn't ask for this video, so closing it early is rewarded too.
    const ended = (answer?: unknown) => goOn(Number(answer) === AdResult.onFail);
    showVideoAd(() => goOn(true), ended, onPause, false);
  };
  if (delay) later(delay, start);
  else start();
}
