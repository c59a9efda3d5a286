import { bindHomeScreens } from '../modes/home/screens/bind-home-screens';
import { bindResultScreens } from '../modes/result/bind-result-screens';
import { bindTowerScreens } from '../modes/tower/screens/bind-tower-screens';
import { bindWarScreens } from '../modes/war/screens/bind-war-screens';
import { bindScreens } from '../screens/bind-screens';

/** Registers the classes of all screens but the loading screen, which `startGame` registers. */
export function bindAllScreens(): void {
  bindScreens();
  bindResultScreens();
  bindHomeScreens();
  bindWarScreens();
  bindTowerScreens();
}
