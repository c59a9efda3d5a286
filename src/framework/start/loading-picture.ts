import { ImageNode, pictureOf, stage } from '../../display';
import { clock, loader, Tween } from '../../engine';
import type { Next } from '../frame/step-runner';

declare global {
  interface Window {
    /** The picture that the start page shows, once it has loaded, and how to take it off the page. */
    ldi_img?: HTMLImageElement;
    _CFR?: () => void;
  }
}

const ORDER = 2;
const FADING = 200;

/** The picture that shows from the page's first moment until the first view stands. */
export class LoadingPicture {
  private image: HTMLImageElement | null = null;
  node: ImageNode | null = null;

  /** The page's own picture, or the configured one when the page has none by now. Nobody waits for that. */
  find(next: Next, path: string | undefined): void {
    this.image = window.ldi_img ?? null;
    if (this.image || !path) {
      next();
      return;
    }
    const found = (image: unknown) => {
      this.image = image as HTMLImageElement | null;
    };
    loader.load(path, found, undefined, 'image');
    next();
  }

  /** Takes it over from the page: as wide as the stage, centred in the height. */
  show(next: Next): void {
    if (this.image) {
      const node = new ImageNode();
      node.picture = pictureOf(this.image);
      node.order = ORDER;
      const height = (node.height * stage.width) / node.width;
      node.setSize(stage.width, height);
      node.y = (stage.height - height) / 2;
      stage.addChild(node);
      this.node = node;
    }
    // The page's picture stays until the stage has drawn its own.
    clock.nextFrame(this, () => clock.nextFrame(this, () => window._CFR?.()));
    next();
  }

  fade(): void {
    const { node } = this;
    if (!node) return;
    Tween.to(node, { alpha: 0 }, FADING, null, () => {
      node.destroy();
      this.node = null;
    });
  }
}
