import { DisplayNode } from './display-node';
import { type FillMethod, fillShape } from './fill-shape';
import { loadPicture } from './load-picture';
import type { Picture } from './picture';
import { type Container, Graphics, NineSliceSprite, Sprite, Texture, TilingSprite } from './pixi';

/** Widths of the borders that aren't stretched with a picture (nine-slice), in picture pixels. */
export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

interface Fill {
  method: FillMethod;
  /** Visible fraction of the picture, 0 to 1. */
  amount: number;
}

type Shape = Sprite | NineSliceSprite | TilingSprite;

/** Shows a picture, stretched to the node's size. A node without a size takes that of its first picture. */
export class ImageNode extends DisplayNode {
  private shape: Shape = this.show(new Sprite(Texture.EMPTY));
  private pixel = 1;
  private path = '';
  private content: Picture | null = null;
  private filled: Fill | null = null;
  private fillMask: Graphics | null = null;

  constructor(path = '') {
    super();
    if (path) this.skin = path;
  }

  /** Path of the picture file. The picture is shown once it has loaded, unless the path has changed since. */
  get skin(): string {
    return this.path;
  }
  set skin(path: string) {
    this.path = path;
    if (!path) this.picture = null;
    else {
      loadPicture(path, (picture) => {
        if (!this.destroyed && this.path === path) this.picture = picture;
      });
    }
  }

  get picture(): Picture | null {
    return this.content;
  }
  set picture(picture: Picture | null) {
    this.content = picture;
    this.shape.texture = this.texture;
    if (picture && this.width === 0 && this.height === 0) this.setSize(picture.width, picture.height);
    else this.resized();
  }

  /** Colour that the picture is multiplied with, "#rrggbb". */
  get color(): string {
    return `#${this.shape.tint.toString(16).padStart(6, '0')}`;
  }
  set color(value: string) {
    this.shape.tint = value;
  }

  get fill(): Fill | null {
    return this.filled;
  }
  set fill(value: Fill | null) {
    this.filled = value;
    this.drawFill();
  }

  /** Stretches the whole picture to the node's size. This is the default. */
  setPlain(): void {
    if (!(this.shape instanceof Sprite)) this.replaceShape(new Sprite(this.texture));
  }

  /** Stretches only the middle of the picture. `pixel` is the size of a picture pixel in stage units. */
  setBorders({ left, top, right, bottom }: Borders, pixel = 1): void {
    this.pixel = pixel;
    this.replaceShape(
      new NineSliceSprite({
        texture: this.texture,
        leftWidth: left,
        topHeight: top,
        rightWidth: right,
        bottomHeight: bottom,
      }),
    );
  }

  /** Repeats the picture instead of stretching it. `pixel` is the size of a picture pixel in stage units. */
  setTiled(pixel = 1): void {
    this.pixel = pixel;
    this.replaceShape(new TilingSprite({ texture: this.texture }));
  }

  protected override resized(): void {
    const { shape, pixel } = this;
    // A `Sprite` is sized by its scale. The other shapes are scaled by `pixel`, so their size is divided by `pixel`.
    if (!(shape instanceof Sprite)) shape.scale.set(pixel);
    const unit = shape instanceof Sprite ? 1 : pixel;
    shape.width = this.width / unit;
    shape.height = this.height / unit;
    this.drawFill();
  }

  protected override get maskShape(): Container {
    return this.shape;
  }

  private get texture(): Texture {
    return this.content ?? Texture.EMPTY;
  }

  private show<T extends Container>(shape: T): T {
    this.view.addChildAt(shape, 0);
    return shape;
  }

  private replaceShape(shape: Shape): void {
    shape.tint = this.shape.tint;
    this.shape.destroy();
    this.shape = this.show(shape);
    this.resized();
  }

  private drawFill(): void {
    if (!this.filled) {
      this.shape.mask = null;
      this.fillMask?.destroy();
      this.fillMask = null;
      return;
    }
    if (!this.fillMask) this.fillMask = this.show(new Graphics());
    this.shape.mask = this.fillMask;
    const { method, amount } = this.filled;
    this.fillMask
      .clear()
      .poly(fillShape(method, amount, this.width, this.height))
      .fill(0xffffff);
  }
}
