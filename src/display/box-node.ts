import { DisplayNode } from './display-node';
import { Graphics } from './pixi';

export interface BoxStyle {
  /** "#rrggbb"; transparent if missing. */
  fill?: string;
  fillAlpha?: number;
  line?: string;
  lineWidth?: number;
  /** Corner radius. */
  corner?: number;
  round?: boolean;
}

/** Rectangle or ellipse of the node's size, in plain colours. */
export class BoxNode extends DisplayNode {
  private readonly shape = new Graphics();
  private look: BoxStyle;

  constructor(style: BoxStyle = {}) {
    super();
    this.look = style;
    this.view.addChild(this.shape);
  }

  get style(): Readonly<BoxStyle> {
    return this.look;
  }
  set style(style: BoxStyle) {
    this.look = style;
    this.resized();
  }

  get color(): string {
    return this.look.fill ?? '';
  }
  set color(fill: string) {
    this.style = { ...this.look, fill };
  }

  protected override resized(): void {
    const { width, height, shape } = this;
    const { fill, fillAlpha = 1, line, lineWidth = 1, corner = 0, round } = this.look;
    shape.clear();
    if (width <= 0 || height <= 0) return;
    if (round) shape.ellipse(width / 2, height / 2, width / 2, height / 2);
    else if (corner > 0) shape.roundRect(0, 0, width, height, Math.min(corner, width / 2, height / 2));
    else shape.rect(0, 0, width, height);
    if (fill) shape.fill({ color: fill, alpha: fillAlpha });
    // Drawn inside the edge, so that the line doesn't extend beyond the box.
    if (line) shape.stroke({ color: line, width: lineWidth, alignment: 1 });
  }
}
