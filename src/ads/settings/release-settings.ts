import {
  huaweiBanner,
  oppoCustom,
  type Placement,
  qqBlock,
  vivoBanner,
  vivoCustom,
  wxBanner,
  wxCustomSlot,
  xiaomiCustom,
} from './placements';

const HUAWEI_UNITS = {
  videoId: 'hy4gipqnfk',
  insertId: 'kjbdo6y056',
  bannerId: ['rg40s8rs3m'],
  nativeId: ['b5ecbjafg6'],
};

const OPPO_BOXES = { gameBannerAdId: '416216', gamePortalAdId: '577863' };

/** Address that receives reports about players who came through an advert. */
const CONVERSION_URL = 'https://adverts.army-game.invalid/api/v2/conversion';

/**
 * Advert unit ids, app ids and server addresses by platform. All values are placeholders in the platforms' formats,
 * which a release overrides in a subclass.
 */
export class ReleaseSettings {
  static screenOrientation = 'portrait';

  /** Operations server: provides remote switches and rankings. */
  static YW = {
    API_URL: 'https://operations.army-game.invalid',
    APPID: '74418553',
    GAME_VERSION: '1.0.1',
    ALIAS: 'wx',
    DEBUG: false,
    VERSION: 1,
    INPUT_CACHE: false,
    DEBUG_CODE: false,
  };

  /** Settings shared by all games on the operations server: its second address, and values to scramble player data. */
  static Operations = {
    retryUrl: 'https://operations-2.army-game.invalid',
    alphabet: "k3Zq~WfM9(bTxC0yR!eLhU7_sJ1pGv'N5aPdX%Hi2KtE)oB.8mSgYz4-rAcQ6wDuFj*nVlIO",
    prefixRotation: 29,
  };

  static Wx = {
    videoId: ['adunit-8bfcc8c928344b16', 'adunit-103485a1c292be01'],
    bannerId: ['adunit-e4fc2d031c418852', 'adunit-21c25f6aaf76fdc6'],
    insertId: ['adunit-c369aad6b68b75b4', 'adunit-8e99f73f289509dd'],
    customId: ['adunit-dc3ebffc5ccd8099', 'adunit-ee02cab83bb43e45', 'adunit-1f9ab2845ad0f3d7'],
    gridId: [] as string[],
    img_url: 'https://share.army-game.invalid/share.jpg',
    shareTitle: '我的军团缺一位将军，快来！',
    sharePath: 0,
    conversionUrl: CONVERSION_URL,
    /** Token of the platform's page of recommended games. If empty, the page isn't shown. */
    openLink: '',
    CustomAdWxPox: wxCustomSlot,
    BannerAdStyle: wxBanner,
  };

  static Oppo = {
    videoId: '490719',
    insertId: '701005',
    ...OPPO_BOXES,
    gameDrawerAdId: '874681',
    bannerId: ['485839'],
    nativeId: ['192283'],
    customId: ['553331', '553331'],
    CustomAdsPos: oppoCustom,
  };

  static Vivo = {
    videoId: '8b9126bef73fecde3b53f79a8afba701',
    insertId: '070d26d7f79a73aff5cfd4501150bf8e',
    boxBannerAdId: '28d3e14be535893b80598e7d8a50f510',
    boxPortalAdId: 'dc6c4393a96e78c3403049d3e8474f2a',
    bannerId: ['7dccc06616cd334b459e42220d8c947e'],
    nativeId: ['0dedc8b137913993ed6da209da99098b'],
    customId: ['9f74080f56c5aa328f676226e236a23e', '9f74080f56c5aa328f676226e236a23e'],
    newCustomId: ['238e3b1c77fc4c011f1bd38f1f34920f', '238e3b1c77fc4c011f1bd38f1f34920f'],
    BoxPortalAdMarginTop: 220,
    CustomAdPos: vivoCustom,
    /** Positions of VIVO's newer custom adverts; undefined in games that don't show them. */
    CustomAdsPos: undefined as typeof oppoCustom | undefined,
    BannerAdStyle: vivoBanner,
  };

  static TT = {
    videoId: 'fmb564hvydytp9koaz',
    insertId: '5c1zxtfcb8oy6sapzx',
    bannerId: ['36vz7b011madgf4smv'],
    shareTitle: '千军万马，听我指挥',
    shareID: '',
    conversionUrl: CONVERSION_URL,
    /** Address on the platform's own server for details of a video. */
    videoInfoUrl: 'https://platform.army-game.invalid/developer/api/get_video_info',
  };

  static QQ = {
    videoId: 'a87e5a4bb15d4dcc513d4654c340b67c',
    insertId: '01ffff3195f80135f3b92c07423fb388',
    boxAdId: 'dfa93ee3419300aed2e779eda314554f',
    bannerId: ['625b65a91d1cbb5371bd6a2ba11015b1'],
    blockAdId: [
      '1f5c9538f28f41ec36f2e5fa8b4ecfe5',
      'dc94fa78e5fa039c77d2f50540a7edca',
      '5b4eec0a0f98b7fd216d63d17418e52d',
    ],
    shareTitle: '三个人能打赢一百个吗？',
    shareImage: 'res/share/img/1.jpg',
    CustomBlockAdPos: qqBlock,
  };

  static Uc = { videoId: '916029', insertId: '551556', bannerId: ['669007', '669007'], nativeId: ['929550'] };

  static Mz = { videoId: 'BLRWFeq4', insertId: 'Af3SYYsG', bannerId: ['sJGRg8Tu'] };

  static Ks = {
    videoId: '2308130768_94',
    bannerId: ['300317', '300317'],
    insertId: 'ad_eec39ea79497344d',
    activationUrl: 'https://adverts.army-game.invalid/track/activate',
  };

  static Web360 = {
    videoId: 'hWwzR9',
    shopWindowId: 'FoIA7T',
    infoFlowId: 'jIP1sM',
    shopWindowDomId: 'shopWindowDom',
    infoFlowDomId: 'infoFlowDom',
    ShopWindowSize: (): Placement => ({ width: 300, height: 300, closeTimer: 5 }),
    InfoFlowSize: (): Placement => ({ width: 500 }),
  };

  static Hw = { ...HUAWEI_UNITS, BannerAdStyle: huaweiBanner };

  static Xm = {
    appId: '6195904002973321210',
    videoId: '9ada870573ca7570574185c68b3e9239',
    insertId: 'e086bc8dd100f0e0134f156f051968ce',
    boxBannerAdId: 'e13242aa2402605e88eb1312427c89ae',
    boxPortalAdId: 'dc8c08e026d8b2ba8ad5e3b4edb0c811',
    bannerId: ['cc109398b89b50333b50bb84c349bcaf'],
    customId: ['30428b891e753e4ee2a384f00b9fd149'],
    CustomAdPos: xiaomiCustom,
  };

  /** Server that provides the remote switches for IOS_KESHENG. */
  static IOSKs = {
    enable: false,
    URL: 'https://switches.army-game.invalid',
    API: '/api/customevent',
    appId: '523621236',
    packageName: '',
    channelId: 'appstore',
    androidId: '',
    versionName: '1.0.0',
    versionCode: '',
  };

  static Honor = {
    ...HUAWEI_UNITS,
    boxBannerAdId: OPPO_BOXES.gameBannerAdId,
    gamePortalAdId: OPPO_BOXES.gamePortalAdId,
    drawerBoxAdId: '',
    DrawerBoxAdStyle(_w: number, _h: number): Placement {
      throw new Error('Function not implemented.');
    },
  };

  static BL = {
    videoId: HUAWEI_UNITS.videoId,
    bannerId: HUAWEI_UNITS.bannerId,
    insertId: HUAWEI_UNITS.insertId,
  };

  static Alipay = {
    videoId: HUAWEI_UNITS.videoId,
    bannerId: HUAWEI_UNITS.bannerId,
    insertId: [HUAWEI_UNITS.insertId],
    shareTitle: '分享标题',
    shareDesc: '分享内容简介',
    BannerAdStyle: (_w: number, _h: number, _slot?: number): Placement => ({ left: 0, top: 76, width: 750 }),
  };

  static Jd = { linkId: '', shareTitle: '', shareImageUrl: '', advTimerId: [''], sharePath: 0 };
}
