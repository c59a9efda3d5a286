import type { Picture } from './picture';
import { ExternalSource, groupD8, Rectangle, Texture, type WebGLRenderer } from './pixi';

/** Returns the current texture. Called before every frame, as a new size or a lost context replaces the texture. */
export type TextureHandle = () => WebGLTexture | null;

const living = new Set<ExternalPicture>();

/**
 * Lets 2D nodes show a texture that other code renders in the same WebGL context, such as the 3D renderer. The
 * texture's rows run from bottom to top, and its alpha is premultiplied.
 */
export class ExternalPicture {
  readonly picture: Picture;
  private source: ExternalSource | null = null;
  private shown: WebGLTexture | null = null;

  /** Width and height of the texture in pixels. */
  constructor(
    readonly width: number,
    readonly height: number,
    private readonly handle: TextureHandle,
  ) {
    this.picture = new Texture({
      frame: new Rectangle(0, 0, width, height),
      rotate: groupD8.MIRROR_VERTICAL,
    });
    living.add(this);
  }

  /** Destroys the picture, but not the texture, which belongs to the code that renders it. */
  destroy(): void {
    living.delete(this);
    this.picture.destroy(true);
  }

  refresh(renderer: WebGLRenderer): void {
    const handle = this.handle();
    if (!handle || handle === this.shown) return;
    this.shown = handle;
    const { width, height } = this;
    if (this.source) this.source.updateGPUTexture(handle, width, height);
    else {
      this.source = new ExternalSource({ resource: handle, renderer, width, height });
      this.source.alphaMode = 'premultiplied-alpha';
      this.picture.source = this.source;
      this.picture.update();
    }
  }
}

export function refreshExternalPictures(renderer: WebGLRenderer): void {
  for (const external of living) external.refresh(renderer);
}
