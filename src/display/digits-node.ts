import { DisplayNode } from './display-node';
import { type GlyphFont, PaintedLetters } from './painted-letters';

/** One line of text in a bitmap font, mostly a number. Scaled down if it is too long for the node's width. */
export class DigitsNode extends DisplayNode {
  private readonly letters: PaintedLetters;
  private written = '';

  constructor(
    font: GlyphFont,
    /** Height of the letters in stage units. */
    private readonly size: number,
    private readonly align: 'left' | 'center' | 'right' = 'center',
  ) {
    super();
    this.letters = this.view.addChild(new PaintedLetters(font));
  }

  get text(): string {
    return this.written;
  }
  set text(value: string) {
    if (value === this.written) return;
    this.written = value;
    this.resized();
  }

  /** Tint of the letters, "#rrggbb"; white keeps their own colours. */
  get color(): string {
    return `#${this.letters.tint.toString(16).padStart(6, '0')}`;
  }
  set color(value: string) {
    this.letters.tint = value;
  }

  protected override resized(): void {
    const scale = this.size / this.letters.font.height;
    const length = this.letters.write(this.written).width * scale;
    const fitting = this.width > 0 ? Math.min(1, this.width / length) : 1;
    const free = this.width - length * fitting;
    this.letters.scale.set(scale * fitting);
    this.letters.x = this.align === 'left' ? 0 : this.align === 'center' ? free / 2 : free;
    this.letters.y = (this.height - this.size * fitting) / 2;
  }
}
