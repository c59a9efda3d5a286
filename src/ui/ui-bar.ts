import { UIComponent } from './ui-component';
import { UIImage } from './ui-image';

/** A progress bar: the length of its part "bar" shows the value. In the layout that part has its full length. */
export class UIBar extends UIComponent {
  max = 100;
  private shown = 0;
  /** Width of the part "bar" at the highest value; negative until a value is set. */
  private fullWidth = -1;

  constructor() {
    super();
    this.kitFields = Object.keys(this).length;
  }

  /** Value that the bar shows. Below 0 the bar is drawn empty, above `max` it is drawn full. */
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
