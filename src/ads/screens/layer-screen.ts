import { STAGE_WIDTH } from '../../display';
import { sounds } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { type ComponentClass, root, type UIComponent, UIText } from '../../ui';
import { isLandscape } from '../settings/screen';

const PACKAGE_FOLDER = 'res/atlas/';

/**
 * Opens a component of the game's UI packages as a screen of class `type`. With `isSubPackage`, OPPO's mini game loads
 * the package from a path without `res/atlas/`. `failed` runs before an error is thrown.
 */
export function openLayerScreen<Screen extends UIComponent>(
  path: string,
  type: new () => Screen,
  created?: ((screen: Screen) => void) | null,
  isSubPackage = false,
  failed?: () => void,
): void {
  const isMoved = isSubPackage && W.LM.h === W.CH.OPPO && W.LM.onMiniGame();
  const place = isMoved ? path.replace(PACKAGE_FOLDER, '') : path;
  FGUI.load(place, null, () => {
    let screen: Screen;
    try {
      screen = FGUI.create<Screen>(place, type);
    } catch (error) {
      failed?.();
      throw error;
    }
    FGUI.cover(screen);
    created?.(screen);
  });
}

/**
 * Derives a screen class from `Base`, one of the game's own. However the screen closes, its timers and animations stop,
 * and `onClosing` runs once.
 */
export const onGameClass = (Base: ComponentClass) =>
  class extends Base {
    closing = false;

    onClosing(): void {}

    /** `animate` is passed on to `Base`, which may play a closing animation. */
    override dispose(animate = true): void {
      if (!this.closing) {
        this.closing = true;
        this.onClosing();
        FGUI.stopAllOf(this);
      }
      (super.dispose as (animate: boolean) => void).call(this, animate);
    }
  };

export function requirePath(path: string | null | undefined): string {
  if (!path) throw new Error('没有传入弹窗UI的路径');
  return path;
}

type PartType = abstract new (...args: never[]) => object;

/** Throws `message` if a part of the screen is missing or has the wrong type. */
export function requirePart(part: unknown, types: PartType | PartType[], message: string): void {
  if (![types].flat().some((type) => part instanceof type)) throw new Error(message);
}

/** Uses `value` as the text of a text component, or as the picture address of any other part. */
export function showEntry(part: { icon: string; text: string }, value: string): void {
  if (part instanceof UIText) part.text = value;
  else part.icon = value;
}

/** Scales a screen's main component to the shorter side of the stage. */
export function fitMain(main: UIComponent | null): void {
  const side = isLandscape() ? root.height : root.width;
  if (main) main.scaleX = main.scaleY = side / STAGE_WIDTH;
}

/** Plays the sound at `path`. If no path is given, plays the game's usual click. */
export function playClick(path?: string | null): void {
  if (path) sounds.play(path, 1);
  else W.Sound.playSound(W.Sound.clickId);
}
