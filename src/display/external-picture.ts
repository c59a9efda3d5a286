import type { Picture } from './picture';
import { ExternalSource, groupD8, Rectangle, Texture, type WebGLRenderer } from './pixi';

/** Asked before every drawing; the answer changes with a new size and after a lost context. */
export type TextureHandle = () => WebGLTexture | null;

const living = new Set<ExternalPicture>();

/**
 * A texture that somebody else draws into on the same context, shown without a copy. Its rows run upwards, as
 * render targets have them, and its colours are multiplied by their alpha.
 */
export class ExternalPicture {
  readonly picture: Picture;
  private source: ExternalSource | null = null;
  private shown: WebGLTexture | null = null;

  /** Size in texture pixels. */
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

  /** The texture itself stays with its owner. */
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
