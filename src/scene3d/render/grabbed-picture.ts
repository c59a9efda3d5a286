import { FramebufferTexture, LinearFilter, RGBFormat, type WebGLRenderer } from 'three';
import type { Camera } from '../tree/camera';
import { Component } from '../tree/component';
import type { Material } from './materials/material';
import type { Texture } from './textures';

/** Latest copy of the canvas, shared by all cameras and materials. Created on first use. */
class GrabbedPicture {
  readonly texture = new FramebufferTexture(1, 1);

  constructor() {
    const { texture } = this;
    // The canvas has no alpha channel, so its copy can't have one either.
    texture.format = RGBFormat;
    texture.internalFormat = 'RGB8';
    texture.minFilter = texture.magFilter = LinearFilter;
  }

  /** Copies the canvas; width and height are in device pixels. */
  take(library: WebGLRenderer, width: number, height: number): void {
    const { texture } = this;
    if (texture.image.width !== width || texture.image.height !== height) {
      texture.dispose();
      Object.assign(texture.image, { width, height });
      texture.needsUpdate = true;
    }
    library.copyFramebufferToTexture(texture);
  }
}

let shared: GrabbedPicture | null = null;

/** Material, such as water, that shows a refracted image of what lies behind it. */
type Refracting = Material & { _RefractionTex: Texture | null };

/** Camera component that copies the canvas to a texture for refracting materials once all opaque objects are drawn. */
export class PictureGrab extends Component {
  setMat(material: Refracting): void {
    shared ??= new GrabbedPicture();
    material._RefractionTex = shared.texture;
  }

  override onEnable(): void {
    shared ??= new GrabbedPicture();
    (this.owner as Camera).grabs = shared;
  }
  override onDisable(): void {
    (this.owner as Camera).grabs = null;
  }
}
