import type { ChannelBase } from '../channel/channel-base';
import { forwardTo, type OperationOf } from '../channel/forward-to';
import { MainChannel } from '../channel/main-channel';

/** Returns a function that calls the platform's operation `name`, if there is one. Results come through callbacks. */
const forward = <Name extends OperationOf<ChannelBase>>(
  name: Name,
): ((...args: Parameters<ChannelBase[Name]>) => void) => forwardTo(() => MainChannel.mainCH, name);

export const vibrateLong = forward('vibrateLong');
export const exitApplication = forward('exitApplication');
export const login = forward('login');
export const onShow = forward('onShow');
export const getSetting = forward('getSetting');
export const getSettingState = forward('getSettingState');

/** Shows a banner; the channel chooses which one. */
export const showBannerAd = (): void => MainChannel.mainCH.showBannerAd();
export const hideBannerAd = forward('hideBannerAd');
export const createDrawerBoxAd = forward('createDrawerBoxAd');
export const loadRecommend = forward('loadRecommend');
export const showRecommend = forward('showRecommend');

export const showShareImageMenu = forward('showShareImageMenu');
export const shareInvite = forward('shareInvite');
export const onBtnShare = forward('share');
export const onBtnShareOther = forward('shareOther');

export const startGameRecorderManager = forward('startGameRecorderManager');
export const stopGameRecorderManager = forward('stopGameRecorderManager');
export const pauseGameRecorderManager = forward('pauseGameRecorderManager');
export const resumeGameRecorderManager = forward('resumeGameRecorderManager');

export const addCommonUse = forward('addCommonUse');
export const checkCommonUse = forward('checkCommonUse');
export const checkIsAddedToMyMiniProgram = forward('checkIsAddedToMyMiniProgram');
export const requestSubscribeMessage = forward('requestSubscribeMessage');
export const requestFeedSubscribe = forward('requestFeedSubscribe');
export const storeFeedData = forward('storeFeedData');

export const createGameClubButton = forward('createGameClubButton');
export const showGameClubButton = forward('showGameClubButton');
export const hideGameClubButton = forward('hideGameClubButton');
export const destroyGameClubButton = forward('destroyGameClubButton');
export const getGameClubData = forward('getGameClubData');
export const jumpToGameClub = forward('jumpToGameClub');

export const postMessage = forward('postMessage');
export const setUserCloudStorage = forward('setUserCloudStorage');
export const setImRankData = forward('setImRankData');

export const reportEvent = forward('reportEvent');
export const reportAnalytics = forward('reportAnalytics');
export const reportScene = forward('reportScene');
export const sendStageStartEvent = forward('sendStageStartEvent');
export const sendStageLevelEvent = forward('sendStageLevelEvent');
