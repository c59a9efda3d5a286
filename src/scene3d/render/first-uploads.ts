import type { Texture, WebGLRenderer } from 'three';

/** Uploads the textures of loaded materials to the GPU, one per frame, so that no frame has to upload many at once. */
class FirstUploads {
  private readonly waiting = new Set<Texture>();

  add(textures: readonly Texture[]): void {
    for (const texture of textures) this.waiting.add(texture);
  }

  /** Must be called when a texture is freed, or it would still be uploaded. */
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
