import type { Picture } from './picture';
import { Container, Sprite } from './pixi';
import type { TextSize } from './text-style';

export interface Glyph {
  picture: Picture;
  /** Distance to the next letter, in picture pixels. */
  advance: number;
}

/** Font with a picture for each character. */
export interface GlyphFont {
  /** Line height in picture pixels. */
  height: number;
  glyphs: ReadonlyMap<string, Glyph>;
}

/** Text drawn in a bitmap font, measured in picture pixels. Characters missing from the font are left out. */
export class PaintedLetters<Font extends GlyphFont = GlyphFont> extends Container {
  private readonly sprites: Sprite[] = [];

  constructor(readonly font: Font) {
    super();
  }

  write(text: string): TextSize {
    const { height, glyphs } = this.font;
    let x = 0;
    let y = 0;
    let width = 0;
    let used = 0;
    for (const character of text) {
      const glyph = glyphs.get(character);
      if (character === '\n') {
        x = 0;
        y += height;
      } else if (glyph) {
        const sprite = this.spriteAt(used++);
        sprite.texture = glyph.picture;
        sprite.position.set(x, y);
        x += glyph.advance;
        width = Math.max(width, x);
      }
    }
    this.sprites.forEach((sprite, at) => {
      sprite.visible = at < used;
    });
    return { width, height: y + height };
  }

  private spriteAt(at: number): Sprite {
    const known = this.sprites[at];
    if (known) return known;
    const sprite = new Sprite();
    this.sprites.push(sprite);
    this.addChild(sprite);
    return sprite;
  }
}
