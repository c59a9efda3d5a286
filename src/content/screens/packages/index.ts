import type { PackageTable } from '../packing/package-table';
import { addGoldPackage, giftStationPackage, privacyPackage, settingPackage } from './dialogs';
import { fontPackage } from './font';
import { homePackage } from './home';
import { iconPackage } from './icon';
import { loadingPackage } from './loading';
import { resultFailPackage, resultWinPackage } from './results';
import { unlockPackage, upGradePackage } from './soldier-news';
import { warHomePackage } from './war-home';

/** The first loading asks for it as well; its screen comes with its mode. */
const emptyModes: PackageTable[] = ['TowerHome'].map((name) => ({
  name,
  folder: 'res/atlas/fgui_main',
  components: {},
}));

/** There before the first level starts. */
export const startPackages: PackageTable[] = [
  fontPackage,
  homePackage,
  iconPackage,
  loadingPackage,
  ...emptyModes,
];

/** Each loads when it is first opened. */
export const laterPackages: PackageTable[] = [
  addGoldPackage,
  giftStationPackage,
  privacyPackage,
  resultFailPackage,
  resultWinPackage,
  settingPackage,
  unlockPackage,
  upGradePackage,
  warHomePackage,
];

export const packages = [...startPackages, ...laterPackages];
