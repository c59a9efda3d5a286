import type { ScrollFile } from './package-file';
import { PulledEnds } from './pulled-ends';
import { ScrollBar } from './scroll-bar';
import type { UIComponent } from './ui-component';

/** Gives a component that scrolls the header, the footer and the bars of its layout. */
export function dressPane(
  owner: UIComponent,
  file: ScrollFile,
  make: (address: string) => UIComponent,
): void {
  const pane = owner.scroll;
  const { header, footer, barX, barY, axis } = file;
  if (!pane) return;
  /** Not among the owner's children: a list counts those. */
  const add = (address: string, below: boolean) => {
    const part = make(address);
    owner.node.addChild(part.node);
    if (below) owner.node.addChild(pane.content);
    return part;
  };
  if (header || footer) {
    const side = axis === 'x' ? 'x' : 'y';
    const pulled = pane[side];
    pulled.mostHead = header?.most ?? null;
    pulled.mostTail = footer?.most ?? null;
    pane.ends = new PulledEnds(
      owner,
      pulled,
      side,
      header ? add(header.item, true) : null,
      footer ? add(footer.item, true) : null,
    );
  }
  pane.bars = [
    ...(barX ? [new ScrollBar(add(barX, false), 'x')] : []),
    ...(barY ? [new ScrollBar(add(barY, false), 'y')] : []),
  ];
  pane.refresh();
}
