import { stage } from '../display';
import { type PopupDirection, Popups } from './popups';
import { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';

/** Place of the screens among what lies above the 3D picture. */
const ROOT_ORDER = 90;

/** Holds the open screens, topmost last. As large as the stage. */
class UIRoot extends UIComponent {
  private readonly popups = new Popups(this);

  constructor() {
    super();
    this.name = 'root';
    this.order = ROOT_ORDER;
    stage.addChild(this.node);
    stage.on('resize', this, this.fitStage);
    this.fitStage();
  }

  /** What a screen's parts don't take stops there, unless its layout lets it through. */
  override add<T extends UIObject>(screen: T): T {
    const file = screen.madeFrom?.file;
    screen.node.solid = file?.kind === 'component' ? (file.solid ?? true) : screen.node.solid;
    return super.add(screen);
  }

  /** Makes an object cover the root, now and after every turn of the screen. */
  cover(object: UIObject): void {
    object.setSize(this.width, this.height);
    object.pinX = object.pinY = 'both';
  }

  /** Puts an object beside another one, or at the pointer. A press outside closes nothing. */
  showPopup(popup: UIObject, target?: UIObject | null, direction?: PopupDirection): void {
    this.popups.show(popup, target, direction);
  }
  /** Takes it off the root with all that opened after it; without one all of them. */
  hidePopup(popup?: UIObject | null): void {
    this.popups.hide(popup);
  }

  private fitStage(): void {
    this.setSize(stage.width, stage.height);
  }
}

export const root = new UIRoot();
