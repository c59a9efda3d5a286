import { ImageNode, loadPicture } from '../display';
import { loader } from '../engine';
import { library } from './library';
import type { LoaderPart } from './package-file';
import { showPicture } from './show-picture';
import { UIObject } from './ui-object';

const OUTSIDE = /^https?:/;

/** Shows a picture that code chooses by its address; nothing for an unknown or empty address. */
export class UILoader extends UIObject {
  private readonly image = this.node.addChild(new ImageNode());
  private readonly fit: LoaderPart['fit'];
  private address = '';

  constructor({ fit = 'contain' }: Pick<LoaderPart, 'fit'>) {
    super();
    this.fit = fit;
  }

  get url(): string {
    return this.address;
  }
  set url(value: string) {
    this.address = value;
    showPicture(this.image, library.findByAddress(value));
    this.resized();
    if (OUTSIDE.test(value)) this.fetch(value);
  }

  override get icon(): string {
    return this.url;
  }
  override set icon(value: string) {
    this.url = value;
  }

  override get color(): string {
    return this.image.color;
  }
  override set color(value: string) {
    this.image.color = value;
  }

  /** Loads a picture from the web, such as that of an advert. */
  private fetch(address: string): void {
    loadPicture(address, (picture) => {
      // Not cached: every advert has a different picture.
      loader.forget(address);
      if (!picture || this.disposed || this.address !== address) return;
      this.image.picture = picture;
      this.image.setSize(picture.width, picture.height);
      this.resized();
    });
  }

  protected override resized(): void {
    const { image, width, height } = this;
    const scales = { x: width / image.width || 0, y: height / image.height || 0 };
    if (this.fit === 'none') scales.x = scales.y = 1;
    if (this.fit === 'contain') scales.x = scales.y = Math.min(scales.x, scales.y);
    image.scaleX = scales.x;
    image.scaleY = scales.y;
    image.x = (width - image.width * scales.x) / 2;
    image.y = (height - image.height * scales.y) / 2;
  }
}
