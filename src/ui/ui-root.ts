import { stage } from '../display';
import { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';

/** Place of the screens among what lies above the 3D picture. */
const ROOT_ORDER = 90;

/** Holds the open screens, topmost last. As large as the stage. */
class UIRoot extends UIComponent {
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
    const file = screen.item?.file;
    screen.node.solid = file?.kind === 'component' ? (file.solid ?? true) : screen.node.solid;
    return super.add(screen);
  }

  /** Makes an object cover the root, now and after every turn of the screen. */
  cover(object: UIObject): void {
    object.setSize(this.width, this.height);
    object.pinX = object.pinY = 'both';
  }

  private fitStage(): void {
    this.setSize(stage.width, stage.height);
  }
}

export const root = new UIRoot();
