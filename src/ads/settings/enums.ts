/** Outcome of an advert request. Channels may also pass true for `onSuccess` and false for `onFail`. */
export enum AdResult {
  onError = -1,
  onFail = 0,
  onSuccess = 1,
  /** Loaded and about to show; the final result follows. */
  onLoad = 2,
}

export type AdAnswer = AdResult | boolean;

/** The platforms that the game can run on. */
export enum ChannelId {
  WEIXIN,
  QQ,
  ZJ,
  BAIDU,
  VIVO,
  OPPO,
  HUAWEI,
  HONOR,
  XIAOMI,
  KUAI,
  UC,
  MEIZU,
  GB4399,
  Android_233,
  Android_KS,
  IOS_KESHENG,
  WEB_360,
  WX_VIDEO,
  WEB_4399,
  WX_CC,
  BILI,
  ALIPAY,
  JD,
  ZJ_HW,
}

/** Names of the platforms on the operations server. */
export enum ServerAlias {
  toutiao = 'toutiao',
  douyin = 'douyin',
  wx = 'wx',
  oppo = 'oppo',
  vivo = 'vivo',
  huawei = 'huawei',
  honor = 'honor',
  oppoapp = 'oppoapp',
  vivoapp = 'vivoapp',
  kuaishou = 'kuaishou',
  qq = 'qq',
  meizu = 'meizu',
  twothreethree = 'twothreethree',
  kesheng = 'kesheng',
  web360 = 'web360',
  bilibili = 'bilibili',
  alipay = 'alipay',
  jd = 'jd',
}

export enum CustomSlot {
  Matrix,
  Carousel,
  Right,
  Left,
  MultipleRight,
  MultipleLeft,
}

export enum CustomAdType {
  Icon,
  Interstitial,
}

export enum BlockSlot {
  Bottom,
  Left,
  Right,
}
