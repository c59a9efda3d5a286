import { stage } from '../display';
import { type PopupDirection, Popups } from './popups';
import { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';

/** Draw order of all UI screens among the nodes on the stage, which are drawn in front of the 3D scene. */
const ROOT_ORDER = 90;

/** Parent of the open screens, the topmost last. As large as the stage. */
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

  /** Adds a screen. It blocks presses on the screens behind, unless its layout sets `solid` to false. */
  override add<T extends UIObject>(screen: T): T {
    const file = screen.madeFrom?.file;
    screen.node.solid = file?.kind === 'component' ? (file.solid ?? true) : screen.node.solid;
    return super.add(screen);
  }

  /** Makes an object as large as the root, now and after every resize. */
  cover(object: UIObject): void {
    object.setSize(this.width, this.height);
    object.pinX = object.pinY = 'both';
  }

  /** Shows a popup beside `target`, or at the pointer without one. A press outside doesn't close it. */
  showPopup(popup: UIObject, target?: UIObject | null, direction?: PopupDirection): void {
    this.popups.show(popup, target, direction);
  }
  /** Removes a popup and all that were opened after it; without an argument, all popups. */
  hidePopup(popup?: UIObject | null): void {
    this.popups.hide(popup);
  }

  private fitStage(): void {
    this.setSize(stage.width, stage.height);
  }
}

export const root = new UIRoot();
