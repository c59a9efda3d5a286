import type { Picture } from './picture';
import { Container, Sprite } from './pixi';
import type { TextSize } from './text-style';

export interface Glyph {
  picture: Picture;
  /** Way to the next letter, in picture pixels. */
  advance: number;
}

/** Letters drawn as pictures, by character. */
export interface GlyphFont {
  /** Of a line. */
  height: number;
  glyphs: ReadonlyMap<string, Glyph>;
}

/** Text of painted letters, in picture pixels. Characters that the font lacks are left out. */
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
