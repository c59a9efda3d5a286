import type { PackageTable } from '../packing/package-table';
import { addGoldPackage, giftStationPackage, privacyPackage, settingPackage } from './dialogs';
import { fontPackage } from './font';
import { homePackage } from './home';
import { iconPackage } from './icon';
import { loadingPackage } from './loading';
import { resultFailPackage, resultWinPackage } from './results';
import { unlockPackage, upGradePackage } from './soldier-news';
import { towerHomePackage } from './tower-home';
import { tryPackage } from './try';
import { warHomePackage } from './war-home';

/** There before the first level starts. */
export const startPackages: PackageTable[] = [fontPackage, homePackage, iconPackage, loadingPackage];

/** Each loads when it is first opened. */
export const laterPackages: PackageTable[] = [
  addGoldPackage,
  giftStationPackage,
  privacyPackage,
  resultFailPackage,
  resultWinPackage,
  settingPackage,
  towerHomePackage,
  tryPackage,
  unlockPackage,
  upGradePackage,
  warHomePackage,
];

export const packages = [...startPackages, ...laterPackages];
