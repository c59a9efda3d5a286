import type { BaseClass } from '../../fgui';
import type { UIComponent } from '../../ui';

/** Makes a layout a screen whose backdrop fills it: on phones that are longer, it is enlarged about its middle. */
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
