import * as Ad from '../../ads';
import * as C from '../../camera';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { Global } from '../settings/global';
import { Param } from '../settings/param';
import { SwitchM0 } from '../settings/switch-m0';
import { bindAllScreens } from './bind-all-screens';
import { GameConfig } from './game-config';
import { LoadingUI } from './loading-ui';
import { quietConsole } from './quiet-console';
import { registerShells } from './scene-shells';

/** Registers the game's settings, scenes and screens, then starts the framework with the loading screen. */
export function startGame(): void {
  Ad.Var.Default_Switch = false;
  Ad.Var._Param = Param;
  Ad.Var._SwitchM0 = SwitchM0;
  Ad.Var._Global = Global;
  registerShells();
  GameConfig.init();
  bindAllScreens();
  FGUI.bind([LoadingUI.Path, LoadingUI]);
  W.Mem.V();
  quietConsole();
  W.M2.ci = () => {
    W.FPS.phy_use_avg_fps = true;
    C.CiC.__i();
  };
  new W.M2(GameConfig, LoadingUI);
}
