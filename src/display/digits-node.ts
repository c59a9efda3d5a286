import { DisplayNode } from './display-node';
import type { Picture } from './picture';
import { Sprite } from './pixi';

export interface Glyph {
  picture: Picture;
  /** Way to the next letter, in picture pixels. */
  advance: number;
}

/** Letters drawn as pictures, by character. */
export interface GlyphFont {
  height: number;
  glyphs: ReadonlyMap<string, Glyph>;
}

/** A line of painted letters, mostly a number; characters that the font lacks are left out. */
export class DigitsNode extends DisplayNode {
  private readonly sprites: Sprite[] = [];
  private written = '';

  constructor(
    private readonly font: GlyphFont,
    /** Height of the letters in stage units. */
    private readonly size: number,
    private readonly align: 'left' | 'center' | 'right' = 'center',
  ) {
    super();
  }

  get text(): string {
    return this.written;
  }
  set text(value: string) {
    if (value === this.written) return;
    this.written = value;
    this.resized();
  }

  protected override resized(): void {
    const scale = this.size / this.font.height;
    let x = 0;
    let used = 0;
    for (const character of this.written) {
      const glyph = this.font.glyphs.get(character);
      if (!glyph) continue;
      const sprite = this.spriteAt(used++);
      sprite.texture = glyph.picture;
      sprite.scale.set(scale);
      sprite.x = x;
      x += glyph.advance * scale;
    }
    this.sprites.forEach((sprite, at) => {
      sprite.visible = at < used;
    });
    const free = this.width - x;
    const start = this.align === 'left' ? 0 : this.align === 'center' ? free / 2 : free;
    for (let at = 0; at < used; at++) {
      this.sprites[at].x += start;
      this.sprites[at].y = (this.height - this.size) / 2;
    }
  }

  private spriteAt(at: number): Sprite {
    const known = this.sprites[at];
    if (known) return known;
    const sprite = new Sprite();
    this.sprites.push(sprite);
    this.view.addChild(sprite);
    return sprite;
  }
}
