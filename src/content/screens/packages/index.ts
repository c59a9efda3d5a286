import type { PackageTable } from '../build/package-table';
import { addGoldPackage, privacyPackage, settingPackage } from './dialogs';
import { fontPackage } from './font';
import { homePackage } from './home';
import { iconPackage } from './icon';
import { loadingPackage } from './loading';
import { resultFailPackage, resultWinPackage } from './results';
import { unlockPackage, upGradePackage } from './soldier-news';

/** The first loading asks for these two as well; their screens come with their modes. */
const emptyModes: PackageTable[] = ['TowerHome', 'WarHome'].map((name) => ({
  name,
  folder: 'res/atlas/fgui_main',
  components: {},
}));

export const packages: PackageTable[] = [
  addGoldPackage,
  fontPackage,
  homePackage,
  iconPackage,
  loadingPackage,
  privacyPackage,
  resultFailPackage,
  resultWinPackage,
  settingPackage,
  ...emptyModes,
  unlockPackage,
  upGradePackage,
];
