import { DigitsNode, type GlyphFont, TextNode } from '../display';
import type { TextPart } from './package-file';
import { UIObject } from './ui-object';

export class UIText extends UIObject {
  declare readonly node: TextNode;

  constructor({ text = '', look, fit = 'both' }: Pick<TextPart, 'text' | 'look' | 'fit'>) {
    super(new TextNode(text, look));
    this.node.fit = fit;
  }

  override get text(): string {
    return this.node.text;
  }
  override set text(value: string) {
    // Some callers pass a number.
    this.node.text = String(value);
    // The new text may change the label's size, on which the position of the node depends.
    this.placeNode();
  }

  override get color(): string {
    return this.node.color;
  }
  override set color(value: string) {
    this.node.color = value;
  }
}

/** A label in a bitmap font. */
export class UIDigits extends UIObject {
  declare readonly node: DigitsNode;

  constructor(font: GlyphFont, { text = '', look }: Pick<TextPart, 'text' | 'look'>) {
    super(new DigitsNode(font, look?.size ?? font.height, look?.align));
    this.node.text = text;
  }

  override get text(): string {
    return this.node.text;
  }
  override set text(value: string) {
    this.node.text = String(value);
  }

  override get color(): string {
    return this.node.color;
  }
  override set color(value: string) {
    this.node.color = value;
  }
}
