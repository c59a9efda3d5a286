import { ExternalPicture, ImageNode, type TextureHandle } from '../display';
import { UIObject } from './ui-object';

/** Part of a screen that shows a texture with a rendered 3D scene. Presses go through to the parts behind it. */
export class ModelView extends UIObject {
  declare readonly node: ImageNode;
  private readonly external: ExternalPicture;

  /** `width` and `height` are the texture's size in pixels. The object can have another size on the screen. */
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
