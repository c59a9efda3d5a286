import { FramebufferTexture, LinearFilter, RGBFormat, type WebGLRenderer } from 'three';
import type { Camera } from '../tree/camera';
import { Component } from '../tree/component';
import type { Material } from './materials/material';
import type { Texture } from './textures';

/** The last copy of the canvas: one for all cameras and materials, made at its first use. */
class GrabbedPicture {
  readonly texture = new FramebufferTexture(1, 1);

  constructor() {
    const { texture } = this;
    // The canvas has no alpha, and a copy may not have what its original lacks.
    texture.format = RGBFormat;
    texture.internalFormat = 'RGB8';
    texture.minFilter = texture.magFilter = LinearFilter;
  }

  /** Size in device pixels. */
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

/** What a material needs that shows things through itself. */
type Refracting = Material & { _RefractionTex: Texture | null };

/** On a camera: its picture is copied as soon as all solid things are drawn, for a material to show. */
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
