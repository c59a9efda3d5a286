/** URL of an item in the shared package Icon. Don't rename items: the game's code uses some of the names. */
const icon = (name: string) => `ui://Icon/${name}`;

export const shared = {
  coin: icon('liw_11'),
  diamond: icon('liw_13'),
  chest: icon('liw_14'),
  video: icon('sl_7'),
  /** Soft, round light. */
  light: icon('mc'),
  /** Dark background for amounts. */
  capsule: icon('k14'),
  panel: icon('k16'),
  greenSlab: icon('green'),
  orangeSlab: icon('orange'),
  redSlab: icon('red'),
  blueSlab: icon('blue'),
  greySlab: icon('grey'),
  plus: icon('plus'),
  play: icon('play'),
  hand: icon('hand'),
  /** Rotating rays behind rewards and new soldiers. */
  rays: icon('BgAnim'),
  dial: icon('dial'),
  dialArrow: icon('dialArrow'),
  closeButton: icon('CloseButton'),
  startButton: icon('StartButton'),
  settingButton: icon('SettingButton'),
  returnButton: icon('ReturnButton'),
  homeButton: icon('HomeButton'),
  warButton: icon('WarButton'),
  towerButton: icon('TowerButton'),
  wheelButton: icon('WheelButton'),
  /** Sign with the current level, in the text `lb_grade`. */
  levelSign: icon('LevelSign'),
  /** Pulsing light behind a button that the player should press. */
  glow: icon('BtnAnim'),
  /** Animated versions of `video`, `plus` and `coin`, for the most important button of a screen. */
  livelyVideo: icon('BtnAnim1'),
  livelyPlus: icon('BtnAnim2'),
  livelyCoin: icon('BtnAnim3'),
};
