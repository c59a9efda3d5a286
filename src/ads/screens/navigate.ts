/*
 * Opens a screen whose buttons depend on whether the player came through the sidebar and already
 * has the reward. `showNavigate` checks the path, loads the screen and calls `start`, which picks
 * the visible button and attaches the clicks. Before `start` the buttons have no handlers.
 */
import * as FGUI from '../../fgui';
import { UIButton, type UIComponent } from '../../ui';
import { MainChannel } from '../channel/main-channel';
import { flags, layerState } from '../settings/layer-state';
import { fitMain, openLayerScreen, playClick, requirePart, requirePath } from './layer-screen';

type Callback = (() => void) | null;

const ORDER = 2;
const BUTTONS = ['btn_award', 'btn_go', 'btn_close', 'btn_awarded'] as const;

/** Screen that sends the player to the platform's sidebar, and offers a reward for coming back through it. */
class NavigateScreen extends FGUI.UIComp {
  main: UIComponent | null = null;
  btn_award: UIButton = null!;
  btn_go: UIButton = null!;
  btn_close: UIButton = null!;
  btn_awarded: UIButton = null!;

  override onConstruct(): void {
    super.onConstruct();
    for (const name of BUTTONS) requirePart(this[name], UIButton, `没有${name}或${name}组件不是按钮`);
    this.order = ORDER;
    fitMain(this.main);
  }

  start(sound: string | null, isAwarded: boolean, award: Callback, close: Callback): void {
    const hasCome = flags().is_navigate_award;
    // Of these three buttons one is visible: without the flag `btn_go`, whatever `isAwarded` says,
    // and with it `btn_award` or, once rewarded, `btn_awarded`.
    this.btn_award.visible = hasCome && !isAwarded;
    this.btn_awarded.visible = hasCome && isAwarded;
    this.btn_go.visible = !hasCome;
    // The action runs while the screen still exists, and `close` after it is disposed.
    // `btn_awarded` gets no handler, as it only shows a state.
    const leaveBy = (button: UIButton, action: Callback) =>
      button.on('click', this, () => {
        playClick(sound);
        action?.();
        this.dispose();
        close?.();
      });
    leaveBy(this.btn_close, null);
    leaveBy(this.btn_go, () => MainChannel.mainCH.navigateToScene());
    leaveBy(this.btn_award, award);
  }
}

export const Navigate = {
  path: 'res/atlas/fgui/Navigate/Main',

  showNavigate(
    path: string,
    soundBtnPath: string | null = null,
    is_na_awarded = false,
    award: Callback = null,
    close: Callback = null,
  ): void {
    const opened = (screen: NavigateScreen) => screen.start(soundBtnPath, is_na_awarded, award, close);
    openLayerScreen(requirePath(path), NavigateScreen, opened, layerState.isOppoSub);
  },
};
