import { WebGLRenderTarget } from 'three';

/** Texture that a 3D scene is drawn into, for example to preview models on 2D screens. */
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
