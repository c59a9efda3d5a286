import type { Texture, WebGLRenderer } from 'three';

/**
 * Pictures of loaded materials that the graphics chip may not have yet. It gets one in each frame, so that none has to
 * take all that come into view at once.
 */
class FirstUploads {
  private readonly waiting = new Set<Texture>();

  add(textures: readonly Texture[]): void {
    for (const texture of textures) this.waiting.add(texture);
  }

  /** A freed picture must not come back. */
  remove(texture: Texture): void {
    this.waiting.delete(texture);
  }

  next(library: WebGLRenderer): void {
    for (const texture of this.waiting) {
      this.waiting.delete(texture);
      library.initTexture(texture);
      return;
    }
  }
}

export const firstUploads = new FirstUploads();
