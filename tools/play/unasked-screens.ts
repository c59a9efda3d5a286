import type { UIComponent, UIObject } from '../../src/ui';

/**
 * Runs in the page: throws when a screen opens without a press and its buttons can be pressed before the player has
 * seen it. A thumb that is on its way to something else would press them.
 */
export function guardUnaskedScreens(): void {
  /** Milliseconds after a press in which a screen counts as opened by it: slightly more than `openOver` allows. */
  const ANSWER = 500;
  const { clock } = Engine;
  const { root } = UI;
  const { add } = root;
  let lifted = 0;

  const findButton = (parent: UIObject): UIObject | undefined => {
    if (!parent.node.visible || !parent.touchable) return undefined;
    if (parent.node.has('click')) return parent;
    const children = (parent as UIComponent).children ?? [];
    for (const child of children) {
      const found = findButton(child);
      if (found) return found;
    }
    return undefined;
  };

  // Captured, so that it runs before the game opens a screen in its own listener.
  const noteLift = () => {
    lifted = clock.now;
  };
  addEventListener('pointerup', noteLift, true);
  root.add = function <T extends UIObject>(this: typeof root, screen: T): T {
    add.call(this, screen);
    const isAnswer = clock.now - lifted < ANSWER;
    clock.whenDrawn(screen, () => {
      // The screen of a mode comes after a transition, which shows that something is about to open.
      const isMode = (Game.MyS3D.mode as { screen?: unknown } | null)?.screen === screen;
      const button = isAnswer || isMode || screen.disposed ? undefined : findButton(screen);
      if (button) throw new Error(`${screen.madeFrom?.url} opened by itself, but ${button.name} is enabled`);
    });
    return screen;
  };
}
