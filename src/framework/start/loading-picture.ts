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

/** The picture that shows from the page's first moment until the first view stands. */
export class LoadingPicture {
  /** On the stage, while there is one. */
  node: ImageNode | null = null;
  private isWanted = false;

  /** The page's own picture. When the page has none, the configured one shows whenever it comes: nobody waits for it. */
  find(next: Next, path: string | undefined): void {
    // In a frame without an origin of its own the page may show its picture, but the stage may not draw it.
    if (self.origin === 'null') window.ldi_img = undefined;
    if (!window.ldi_img && path) {
      const take = (image: unknown) => {
        if (!image) return;
        window.ldi_img = image as HTMLImageElement;
        window.ldi_url = path;
        if (this.isWanted && !this.node) this.draw();
      };
      loader.load(path, take, undefined, 'image');
    }
    next();
  }

  /** Takes it over from the page. */
  show(next: Next): void {
    this.isWanted = true;
    this.draw();
    // The page's picture stays until the stage has drawn its own.
    clock.nextFrame(this, () => clock.nextFrame(this, () => window._CFR?.()));
    next();
  }

  fade(): void {
    this.isWanted = false;
    const { node } = this;
    if (!node) return;
    Tween.to(node, { alpha: 0 }, FADING, null, () => {
      node.destroy();
      this.node = null;
    });
  }

  /** As wide as the stage, centred in the height. */
  private draw(): void {
    if (!window.ldi_img) return;
    const node = new ImageNode();
    node.picture = pictureOf(window.ldi_img);
    node.order = ORDER;
    const height = (node.height * stage.width) / node.width;
    node.setSize(stage.width, height);
    node.y = (stage.height - height) / 2;
    stage.addChild(node);
    this.node = node;
  }
}
