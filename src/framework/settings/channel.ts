/** Release channels of mini-game platforms. This build has none: the current one is -1. */
export enum Channel {
  WX = 0,
  QQ = 1,
  ZJ = 2,
  OPPO = 3,
  VIVO = 4,
  HUAWEI = 5,
  XIAOMI = 6,
  KUAI = 7,
  BILI = 8,
  UC = 9,
  MEIZU = 10,
  ALIPAY = 11,
  HONOR = 12,
  WEB_4399 = 13,
}

/** Where the app was opened from. */
export enum LaunchSource {
  OTHER = 0,
  QR = 1,
  RECOMMEND = 2,
  SEARCH = 3,
}
