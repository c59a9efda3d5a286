import type { ScrollAxis } from './scroll-axis';
import type { UIComponent } from './ui-component';

/** Shows which part of the scrolled content is visible. The bar is hidden if all of the content is. */
export class ScrollBar {
  constructor(
    private readonly bar: UIComponent,
    readonly side: 'x' | 'y',
  ) {
    bar.touchable = false;
  }

  /** Updates the bar and its grip. The bar lies along the lower or right edge of the scrolling component (`owner`). */
  place({ view, content, overlap, position, round }: ScrollAxis, owner: UIComponent): void {
    const { bar, side } = this;
    const [along, across, length, breadth] =
      side === 'x' ? (['x', 'y', 'width', 'height'] as const) : (['y', 'x', 'height', 'width'] as const);
    bar.visible = overlap > 0;
    bar[length] = owner[length];
    bar[across] = owner[breadth] - bar[breadth];
    const grip = bar.getChild('grip');
    if (!grip || overlap === 0) return;
    grip[length] = bar[length] * (view / content);
    const passed = round > 0 ? (((-position % round) + round) % round) / round : -position / overlap;
    grip[along] = (bar[length] - grip[length]) * Math.min(1, Math.max(0, passed));
  }

  dispose(): void {
    this.bar.dispose();
  }
}
