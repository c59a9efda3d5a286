import { stage } from '../display';
import type { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';

export type PopupDirection = 'auto' | 'down' | 'up';

/** The open popups. Hiding one also hides those opened after it. */
export class Popups {
  /** The open popups in the order of opening: the last one is on top. */
  private readonly open: UIObject[] = [];

  constructor(private readonly root: UIComponent) {}

  /** Shows a popup below `target`, or above if there is no room; without a target, at the pointer. */
  show(popup: UIObject, target: UIObject | null = null, direction: PopupDirection = 'auto'): void {
    if (this.open.includes(popup)) this.hide(popup);
    this.open.push(popup);
    let screen = target;
    while (screen && screen.parent !== this.root) screen = screen.parent;
    if (screen) popup.order = Math.max(popup.order, screen.order);
    this.root.add(popup);
    const { x, y } = this.place(popup, target, direction);
    popup.setXY(x, y);
  }

  /** Removes a popup and all that were opened after it; without an argument, all popups. */
  hide(popup: UIObject | null = null): void {
    const from = popup ? this.open.indexOf(popup) : 0;
    if (from < 0) return;
    for (const shown of this.open.splice(from)) this.root.remove(shown);
  }

  private place(popup: UIObject, target: UIObject | null, direction: PopupDirection) {
    const { width, height } = popup;
    const size = target ?? { width: 0, height: 0 };
    const at = { x: stage.mouseX, y: stage.mouseY };
    target?.toStage(0, 0, at);
    const below = popup.pivotIsAnchor ? height * (1 - popup.pivotY) : height;
    const place = { x: at.x, y: at.y + size.height };
    if (at.x + width > this.root.width) place.x = at.x + size.width - width;
    const isAbove = direction === 'up' || (direction === 'auto' && at.y + below > this.root.height);
    if (!isAbove) return place;
    place.y = at.y - height - 1;
    return place.y < 0 ? { x: place.x + size.width / 2, y: 0 } : place;
  }
}
