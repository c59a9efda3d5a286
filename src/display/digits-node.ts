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

/**
 * A line of painted letters, mostly a number; characters that the font lacks are left out. A line that is too long for
 * the node's width becomes smaller.
 */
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
    let length = 0;
    let used = 0;
    for (const character of this.written) {
      const glyph = this.font.glyphs.get(character);
      if (!glyph) continue;
      const sprite = this.spriteAt(used++);
      sprite.texture = glyph.picture;
      sprite.x = length;
      length += glyph.advance * scale;
    }
    const fitting = this.width > 0 ? Math.min(1, this.width / length) : 1;
    const free = this.width - length * fitting;
    const start = this.align === 'left' ? 0 : this.align === 'center' ? free / 2 : free;
    this.sprites.forEach((sprite, at) => {
      sprite.visible = at < used;
      sprite.scale.set(scale * fitting);
      sprite.x = start + sprite.x * fitting;
      sprite.y = (this.height - this.size * fitting) / 2;
    });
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
