import { UIComponent } from './ui-component';
import { UIImage } from './ui-image';

/** Shows a value by the length of its part "bar", which is laid out full. */
export class UIBar extends UIComponent {
  max = 100;
  private shown = 0;
  /** Below 0 until the first value comes. */
  private fullWidth = -1;

  constructor() {
    super();
    this.kitFields = Object.keys(this).length;
  }

  /** May lie outside of 0 to `max`; the picture doesn't. */
  get value(): number {
    return this.shown;
  }
  set value(value: number) {
    this.shown = value;
    this.fill();
  }

  protected override resized(wider: number, higher: number): void {
    super.resized(wider, higher);
    if (this.fullWidth < 0) return;
    if (this.getChild('bar')?.pinX === 'both') this.fullWidth += wider;
    this.fill();
  }

  private fill(): void {
    const part = this.getChild('bar');
    if (!part) return;
    if (this.fullWidth < 0) this.fullWidth = part.width;
    const share = Math.min(Math.max(this.shown / this.max, 0), 1);
    if (part instanceof UIImage && part.node.fill) part.fillAmount = share;
    else part.width = this.fullWidth * share;
  }
}
