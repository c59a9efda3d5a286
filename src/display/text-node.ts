import { askForFont, type BitmapFont, bitmapFont } from './bitmap-font';
import { DisplayNode } from './display-node';
import { PaintedLetters } from './painted-letters';
import { Text } from './pixi';
import { DEFAULT_LOOK, libraryStyle, measureText, type TextLook, type TextSize } from './text-style';

/** How a label's size and the size of its text depend on each other; see `TextNode`. */
export type TextFit = 'box' | 'both' | 'height' | 'shrink';

/**
 * A label. With `fit` "box" the node keeps its size, with "both" it takes the text's size, with "height" only the
 * text's height. With "shrink", text that is too long is scaled down to fit.
 */
export class TextNode extends DisplayNode {
  /** Folder in which a font is looked for if it isn't loaded; null for labels that don't come from a prefab. */
  fontFolder: string | null = null;
  private readonly letters = new Text({ text: '' });
  /** Replaces `letters` while the label has a bitmap font. */
  private painted: PaintedLetters<BitmapFont> | null = null;
  private look: Readonly<TextLook> = DEFAULT_LOOK;
  private written = '';
  private fitting: TextFit = 'both';
  private measured: TextSize = { width: 0, height: 0 };

  constructor(text = '', look: Partial<TextLook> = {}) {
    super();
    this.look = { ...DEFAULT_LOOK, ...look };
    this.view.addChild(this.letters);
    this.written = text;
    this.restyle();
  }

  get text(): string {
    return this.written;
  }
  set text(value: string) {
    if (value === this.written) return;
    this.written = value;
    this.letters.text = value;
    this.arrange();
  }

  get style(): Readonly<TextLook> {
    return this.look;
  }
  /** Changes the given properties of the text's style and keeps the others. */
  set style(change: Partial<TextLook>) {
    this.look = { ...this.look, ...change };
    this.restyle();
    if (change.font && this.fontFolder !== null) {
      askForFont(change.font, this.fontFolder, () => this.destroyed || this.restyle());
    }
  }

  get color(): string {
    return this.look.color;
  }
  set color(color: string) {
    if (color !== this.look.color) this.style = { color };
  }

  get fit(): TextFit {
    return this.fitting;
  }
  set fit(value: TextFit) {
    this.fitting = value;
    this.arrange();
  }

  protected override resized(): void {
    if (this.look.wrap && this.letters.style.wordWrapWidth !== this.width) this.restyle();
    else this.placeLetters();
  }

  /** Applies the current style. Called again when a bitmap font has finished loading. */
  private restyle(): void {
    this.letters.style = libraryStyle(this.look, this.width);
    this.letters.text = this.written;
    const font = bitmapFont(this.look.font);
    if (this.painted?.font !== font) {
      this.painted?.destroy();
      this.painted = font ? this.view.addChild(new PaintedLetters(font)) : null;
      this.letters.visible = !font;
    }
    this.arrange();
  }

  private arrange(): void {
    this.measured = this.measure();
    if (this.fitting === 'both') this.setSize(this.measured.width, this.measured.height);
    if (this.fitting === 'height') this.setSize(this.width, this.measured.height);
    this.placeLetters();
  }

  /** Stage units per picture pixel of a bitmap font; 1 for other fonts. */
  private get unit(): number {
    return this.painted ? this.look.size / this.painted.font.size : 1;
  }

  private measure(): TextSize {
    if (this.painted) {
      const { width, height } = this.painted.write(this.written);
      return { width: width * this.unit, height: height * this.unit };
    }
    return this.written ? measureText(this.written, this.letters.style) : { width: 0, height: 0 };
  }

  private placeLetters(): void {
    const { width, height } = this.measured;
    const { align, valign } = this.look;
    const scale = this.fitting === 'shrink' ? Math.min(1, this.width / width, this.height / height) || 1 : 1;
    const free = { x: this.width - width * scale, y: this.height - height * scale };
    const shown = this.painted ?? this.letters;
    shown.scale.set(scale * this.unit);
    shown.x = align === 'left' ? 0 : align === 'center' ? free.x / 2 : free.x;
    shown.y = valign === 'top' ? 0 : valign === 'middle' ? free.y / 2 : free.y;
  }
}
