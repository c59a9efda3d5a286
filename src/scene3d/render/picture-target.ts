import { WebGLRenderTarget } from 'three';

/** A picture that a scene is drawn into, for use as a texture: previews of models on screens. */
export class PictureTarget {
  readonly surface: WebGLRenderTarget;

  /** Size in texture pixels. */
  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.surface = new WebGLRenderTarget(width, height, { samples: 4, stencilBuffer: true });
  }

  destroy(): void {
    this.surface.dispose();
  }
}
