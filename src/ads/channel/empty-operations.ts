// biome-ignore lint/suspicious/noExplicitAny: each platform answers with values of its own.
export type Answer = (...results: any[]) => void;

/** Operations that only some platforms have. They do nothing here; each channel overrides those of its platform. */
export class EmptyOperations {
  /** Runs at the end of `init`, unless `init` was given another callback to run there. */
  post_default(): void {}
  /** Requests the remote switches from the platform. */
  requestCustomData(): void {}
  getCustomData(): void {}
  getEnterOptionsSync(): void {}
  setKeepScreenOn(_on?: boolean): void {}
  exitApplication(): void {}
  openPrivacy(): void {}
  openUserAgree(): void {}
  requirePrivacyAuthorize(_answer?: Answer): void {}
  onMemoryWarning(_listener?: Answer): void {}
  offMemoryWarning(_listener?: Answer): void {}
  onError(_listener?: Answer): void {}
  offError(_listener?: Answer): void {}
  onUnhandledRejection(_listener?: Answer): void {}

  createVideoAd(_noFill?: Answer): void {}
  showFullVideoAd(): void {}
  showInterstitialAd(..._request: unknown[]): void {}
  showInterstitialAdToKs(_index?: number, _sceneName?: string): void {}
  showFeedAdToKs(_show?: boolean, _index?: number): void {}

  initBannerId(): void {}
  createBannerAd(..._options: unknown[]): void {}
  showBannerAd(_show?: boolean, _index?: number): void {}
  hideBannerAd(): void {}
  resetBannerAd(): void {}
  destroyBannerAd(): void {}
  createClickBanner(_left?: number, _top?: number): void {}
  revertClickBanner(): void {}
  hideClickBanner(): void {}

  createCustomAdWx(
    _slot?: number,
    _x?: number | null,
    _y?: number | null,
    _offset?: number,
    _show?: boolean,
  ) {}
  showCustomAdWx(_slot?: number): void {}
  hideCustomAdsWx(_slot?: number): void {}
  hideCustomAdWx(): void {}
  desCustomAdsWx(_slot?: number): void {}
  createCustomAd(
    _left?: number,
    _top?: number,
    _slot?: number,
    _offset?: number,
    _show?: boolean,
    _answer?: Answer | null,
    _force?: boolean,
  ): void {}
  showCustomAd(_answer?: Answer | null, _force?: boolean, _onHide?: Answer | null): void {}
  hideCustomAd(): void {}
  createCustomAds(_kind?: number, ..._request: unknown[]): void {}
  showCustomAds(_kind?: number, _answer?: Answer | null, _force?: boolean, _onHide?: Answer | null): void {}
  hideCustomAds(_kind?: number): void {}

  createNativeAd(_answer?: Answer): void {}
  showNativeAd(_answer?: Answer): void {}
  clickNativeAd(): void {}
  destroyNativeAd(): void {}

  createBlockAd(
    _left?: number,
    _top?: number,
    _size?: number,
    _slot?: number,
    _offset?: number,
    _orientation?: string,
  ): void {}
  showBlockAd(_slot?: number): void {}
  hideBlockAd(_slot?: number): void {}
  createAppBox(): void {}
  showAppBox(): void {}
  showBoxPortalAd(_answer?: Answer): void {}
  hideBoxPortalAd(): void {}
  showBoxBannerAd(_answer?: Answer): void {}
  hideBoxBannerAd(): void {}
  createDrawerBoxAd(): void {}
  showDrawerBoxAd(): void {}
  hideDrawerBoxAd(): void {}
  showBoxSuspendAd(): void {}
  hideBoxSuspendAd(): void {}
  showGamePortalAd(_index?: number): void {}
  showShopWindow(): void {}
  showInfoFlow(): void {}
  showMoreGamesModal(): void {}
  loadRecommend(): void {}
  showRecommend(): void {}
  navigateToScene(_answer?: Answer): void {}

  showShareMenu(..._content: unknown[]): void {}
  showShareImageMenu(): void {}
  setShareAppMessage(_source?: string, _title?: string): void {}
  share(..._request: unknown[]): void {}
  shareOther(..._request: unknown[]): void {}
  shareInvite(_answer?: Answer): void {}
  recordShare(_answer?: Answer): void {}

  startGameRecorderManager(): void {}
  stopGameRecorderManager(): void {}
  pauseGameRecorderManager(): void {}
  resumeGameRecorderManager(): void {}
  getGameRecorder(): void {}
  startGameRecorder(): void {}
  stopGameRecorder(): void {}
  pauseGameRecorder(): void {}
  resumeGameRecorder(): void {}
  operateGameRecorderVideo(): void {}

  getUserInfo(_answer?: Answer): void {}
  getUserProfile(_answer?: Answer): void {}
  getSetting(_answer?: Answer, _scope?: string): void {}
  getSettingState(_answer?: Answer, _scope?: string): void {}
  openSetting(_answer?: Answer, _scope?: string): void {}
  getOpenContext(): void {}
  postMessage(_type?: string | number, _score?: unknown): void {}
  setUserCloudStorage(_score?: number, _key?: string): void {}
  getImRankList(_onMissing?: Answer, _suffix?: string, _title?: string): void {}
  setImRankData(_data?: unknown): void {}

  createGameClubButton(_style?: object, _image?: string, _countTaps?: boolean): void {}
  showGameClubButton(_onTap?: Answer): void {}
  hideGameClubButton(): void {}
  destroyGameClubButton(): void {}
  getGameClubData(_answer?: Answer): void {}
  jumpToGameClub(_answer?: Answer, _countVisits?: boolean): void {}

  hasShortcutInstalled(_answer?: Answer): void {}
  installShortcut(_answer?: Answer): void {}
  checkIsAddedToMyMiniProgram(_answer?: Answer): void {}
  addCommonUse(_answer?: Answer): void {}
  checkCommonUse(_answer?: Answer): void {}
  checkScene(_answer?: Answer): void {}
  checkSliderBar(_answer?: Answer): void {}
  requestSubscribeMessage(_templateIds?: string[], _answer?: Answer): void {}
  requestFeedSubscribe(_contentIDs?: string[], _scene?: number): void {}
  storeFeedData(_contentId?: string, _scene?: number): void {}

  reportEvent(_name?: string): void {}
  reportAnalytics(_name?: string, _data?: unknown): void {}
  reportScene(): void {}
  sendStageStartEvent(_stage?: unknown, _value?: unknown): void {}
  sendStageLevelEvent(_name?: string, _value?: unknown): void {}

  getMiniReportManager(_options?: object): object | null {
    return null;
  }

  getGameLogManager(_options?: object): object | null {
    return null;
  }

  getRealtimeLogManager(_options?: object): object | null {
    return null;
  }

  navigateToMiniProgram(options?: { fail?: (error?: unknown) => void }): void {
    options?.fail?.();
  }
}
