import type { ScrollAxis } from './scroll-axis';
import type { UIComponent } from './ui-component';

/** Tells which part of the content is in view; there only when some is not. */
export class ScrollBar {
  constructor(
    private readonly bar: UIComponent,
    readonly side: 'x' | 'y',
  ) {}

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
    const part =
      round > 0
        ? (((-position % round) + round) % round) / round
        : Math.min(1, Math.max(0, -position / overlap));
    grip[along] = (bar[length] - grip[length]) * part;
  }

  dispose(): void {
    this.bar.dispose();
  }
}
