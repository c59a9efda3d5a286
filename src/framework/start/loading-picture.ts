import { ImageNode, pictureOf, stage } from '../../display';
import { clock, loader, Tween } from '../../engine';
import type { Next } from '../frame/step-runner';

declare global {
  interface Window {
    /**
     * `ldi_img`: the loading picture. `ldi_url`, which the game doesn't read: address of the picture if the game loaded
     * it, otherwise of the page. `_CFR`: removes the picture from the page.
     */
    ldi_img?: HTMLImageElement;
    ldi_url?: string;
    _CFR?: () => void;
  }
}

const ORDER = 2;
const FADING = 200;

/**
 * Picture on the stage until the first view is ready. Not drawn if the page already shows one: on a slow phone, drawing
 * takes a third of a second.
 */
export class LoadingPicture {
  /** The picture on the stage; null if the page shows its own. */
  node: ImageNode | null = null;
  private isWanted = false;
  private image: HTMLImageElement | null = null;

  /** Loads the configured picture if the page shows none. The start doesn't wait for it. */
  find(next: Next, path: string | undefined): void {
    if (!window.ldi_img && path) {
      const take = (image: unknown) => {
        if (!image) return;
        this.image = window.ldi_img = image as HTMLImageElement;
        window.ldi_url = path;
        this.draw();
      };
      loader.load(path, take, undefined, 'image');
    }
    next();
  }

  /** Draws the picture on the stage, now or as soon as it has loaded. Called when the stage can draw. */
  show(next: Next): void {
    this.isWanted = true;
    this.draw();
    next();
  }

  /** Fades the picture out. Called when the first view is ready. */
  fade(): void {
    this.isWanted = false;
    // Removes the page's picture only after the stage has drawn the first view.
    clock.whenDrawn(this, () => window._CFR?.());
    const { node } = this;
    if (!node) return;
    Tween.to(node, { alpha: 0 }, FADING, null, () => {
      node.destroy();
      this.node = null;
    });
  }

  /** Shows the picture on the stage, with the stage's width and vertically centred. */
  private draw(): void {
    if (!this.image || !this.isWanted) return;
    const node = new ImageNode();
    node.picture = pictureOf(this.image);
    node.order = ORDER;
    const height = (node.height * stage.width) / node.width;
    node.setSize(stage.width, height);
    node.y = (stage.height - height) / 2;
    stage.addChild(node);
    this.node = node;
  }
}
