/** Mini-game platforms on which the game can be released. In other builds, like this one, the channel is -1. */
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

export enum LaunchSource {
  OTHER = 0,
  QR = 1,
  RECOMMEND = 2,
  SEARCH = 3,
}
