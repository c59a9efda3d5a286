import { homeLevels } from './home-levels';
import { purchaseSteps } from './purchase-steps';
import { towerLevels, warLevels } from './room-levels';
import { soldiers } from './soldiers';

/** Content of the file from which the game reads its tables of levels, soldiers and prices. */
export const designTables = () => ({
  drama_temp: homeLevels(),
  role_temp: soldiers(),
  war_temp: warLevels(),
  buy_near_temp: purchaseSteps(),
  tower_temp: towerLevels(),
});
