import { ExternalPicture, ImageNode, type TextureHandle } from '../display';
import { UIObject } from './ui-object';

/** Shows what a 3D scene draws into a texture, between other parts of a screen. Presses go through it. */
export class ModelView extends UIObject {
  declare readonly node: ImageNode;
  private readonly external: ExternalPicture;

  /** Size of the texture in pixels; the object's own size may differ. */
  constructor(width: number, height: number, handle: TextureHandle) {
    super(new ImageNode());
    this.external = new ExternalPicture(width, height, handle);
    this.node.picture = this.external.picture;
    this.touchable = false;
  }

  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    this.external.destroy();
  }
}
