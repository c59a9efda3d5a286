import { ImageNode, pictureOf, stage } from '../../display';
import { clock, loader, Tween } from '../../engine';
import type { Next } from '../frame/step-runner';

declare global {
  interface Window {
    /** The loading picture once it has loaded, where it comes from, and how to take the start page's off the page. */
    ldi_img?: HTMLImageElement;
    ldi_url?: string;
    _CFR?: () => void;
  }
}

const ORDER = 2;
const FADING = 200;

/**
 * The picture that shows from the page's first moment until the first view stands. The page's own stays on the page:
 * to draw it on the stage, too, would cost a slow phone a third of a second.
 */
export class LoadingPicture {
  /** On the stage, when the page had none. */
  node: ImageNode | null = null;
  private isWanted = false;
  private image: HTMLImageElement | null = null;

  /** When the page has none, the configured one shows whenever it comes: nobody waits for it. */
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

  /** The stage can draw now. */
  show(next: Next): void {
    this.isWanted = true;
    this.draw();
    next();
  }

  /** Once the first view stands. */
  fade(): void {
    this.isWanted = false;
    // The page's picture stays until the stage has drawn the view.
    clock.whenDrawn(this, () => window._CFR?.());
    const { node } = this;
    if (!node) return;
    Tween.to(node, { alpha: 0 }, FADING, null, () => {
      node.destroy();
      this.node = null;
    });
  }

  /** As wide as the stage, centred in the height. */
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
