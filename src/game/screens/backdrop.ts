import type { BaseClass } from '../../fgui';
import type { UIComponent } from '../../ui';

/** Turns a layout's class into a screen whose backdrop is scaled up about its centre to fill longer phones. */
export const filledScreen = <Base extends BaseClass<UIComponent>>(base: Base, backdrop: string) =>
  class extends base {
    protected override resized(wider: number, higher: number): void {
      super.resized(wider, higher);
      const picture = this.getChild(backdrop);
      if (!picture) return;
      picture.pivotX = picture.pivotY = 0.5;
      picture.scaleX = picture.scaleY = Math.max(1, this.height / picture.height);
    }
  };
