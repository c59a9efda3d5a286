/** Pictures and components that several packages use. Code knows some of them by the names in the Icon package. */
const icon = (name: string) => `ui://Icon/${name}`;

export const shared = {
  coin: icon('liw_11'),
  diamond: icon('liw_13'),
  chest: icon('liw_14'),
  video: icon('sl_7'),
  /** Soft and round. */
  light: icon('mc'),
  /** A capsule for amounts. */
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
  /** Turning rays behind something to be proud of. */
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
  /** Shows the level in its `lb_grade`. */
  levelSign: icon('LevelSign'),
  /** A light that swells behind what invites a press. */
  glow: icon('BtnAnim'),
  /** The same pictures as above, for the one button that matters: they stir now and then. */
  livelyVideo: icon('BtnAnim1'),
  livelyPlus: icon('BtnAnim2'),
  livelyCoin: icon('BtnAnim3'),
};
