import type { PackageTable } from '../packing/package-table';
import { hintPackage, quickClickPackage, recordHintPackage, videoBoxPackage } from './by-path';
import { cardPackage, newCardPackage } from './cards';
import { openChestPackage } from './chests';
import { addGoldPackage, giftStationPackage, privacyPackage, settingPackage } from './dialogs';
import { fontPackage } from './font';
import { homePackage } from './home';
import { iconPackage, laterIcons } from './icon';
import { loadingPackage } from './loading';
import { resultFailPackage, resultWinPackage } from './results';
import { shopPackage } from './shop';
import { unlockPackage, upGradePackage } from './soldier-news';
import { towerHomePackage } from './tower-home';
import { tryPackage } from './try';
import { warHomePackage } from './war-home';
import { probabilityPackage, turntablePackage } from './wheel';

/** Packages that are loaded before the first level starts. */
export const startPackages: PackageTable[] = [
  fontPackage,
  homePackage,
  iconPackage,
  loadingPackage,
  towerHomePackage,
  warHomePackage,
];

/** Packages that are loaded when their screen is opened for the first time. */
const laterScreens: PackageTable[] = [
  addGoldPackage,
  cardPackage,
  giftStationPackage,
  hintPackage,
  newCardPackage,
  openChestPackage,
  privacyPackage,
  probabilityPackage,
  quickClickPackage,
  recordHintPackage,
  resultFailPackage,
  resultWinPackage,
  settingPackage,
  shopPackage,
  tryPackage,
  turntablePackage,
  unlockPackage,
  upGradePackage,
  videoBoxPackage,
];

/** `laterScreens`, and the package with their shared pictures, which is loaded before the first of them. */
export const laterPackages: PackageTable[] = [
  laterIcons,
  ...laterScreens.map((table) => ({ ...table, needs: [`${laterIcons.folder}/${laterIcons.name}`] })),
];

export const packages = [...startPackages, ...laterPackages];
