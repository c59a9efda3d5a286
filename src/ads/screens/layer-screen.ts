import { STAGE_WIDTH } from '../../display';
import { sounds } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { type ComponentClass, root, type UIComponent, UIText } from '../../ui';
import { isLandscape } from '../settings/screen';

const PACKAGE_FOLDER = 'res/atlas/';

/**
 * Opens a component of the game's packages as a screen of this class. `isSubPackage`: as a mini game of OPPO the
 * packages lie elsewhere. `failed` is told before a missing or unfit package ends in an error.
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

/** A screen on a class of the game's own. Whoever closes it, `onClosing` runs once, and nothing that it started goes on. */
export const onGameClass = (Base: ComponentClass) =>
  class extends Base {
    closing = false;

    onClosing(): void {}

    /** Classes that leave with a movement can be told not to. */
    override dispose(animate = true): void {
      if (!this.closing) {
        this.closing = true;
        this.onClosing();
        FGUI.stopAllOf(this);
      }
      (super.dispose as (animate: boolean) => void).call(this, animate);
    }
  };

/** For screens whose caller names the package. */
export function requirePath(path: string | null | undefined): string {
  if (!path) throw new Error('没有传入弹窗UI的路径');
  return path;
}

type PartType = abstract new (...args: never[]) => object;

/** Tells the maker of a package which part the screen lacks. */
export function requirePart(part: unknown, types: PartType | PartType[], message: string): void {
  if (![types].flat().some((type) => part instanceof type)) throw new Error(message);
}

/** Pictures have an address, texts their words. */
export function showEntry(part: { icon: string; text: string }, value: string): void {
  if (part instanceof UIText) part.text = value;
  else part.icon = value;
}

/** Lets the middle of a screen fill wider stages. */
export function fitMain(main: UIComponent | null): void {
  const side = isLandscape() ? root.height : root.width;
  if (main) main.scaleX = main.scaleY = side / STAGE_WIDTH;
}

/** The sound of a button, unless the caller brought another one. */
export function playClick(path?: string | null): void {
  if (path) sounds.play(path, 1);
  else W.Sound.playSound(W.Sound.clickId);
}
