import type { PulledFile, ScrollFile } from './package-file';
import { ScrollBar } from './scroll-bar';
import type { UIComponent } from './ui-component';

/** Gives a component that scrolls the header, the footer and the bars of its layout; `make` makes them by address. */
export function dressPane(
  owner: UIComponent,
  { header, footer, barX, barY }: ScrollFile,
  make: (address: string) => UIComponent,
): void {
  const pane = owner.scroll;
  if (!pane || !(header || footer || barX || barY)) return;
  // None of them is a child of the owner: a list counts its children.
  const add = (address: string) => {
    const part = make(address);
    owner.node.addChild(part.node);
    return part;
  };
  const end = (file?: PulledFile) => (file ? add(file.item) : null);
  if (header || footer) {
    const { ends } = pane;
    ends.axis.mostHead = header?.most ?? null;
    ends.axis.mostTail = footer?.most ?? null;
    ends.header = end(header);
    ends.footer = end(footer);
    // They lie behind it.
    owner.node.addChild(pane.content);
  }
  pane.bars = [
    ...(barX ? [new ScrollBar(add(barX), 'x')] : []),
    ...(barY ? [new ScrollBar(add(barY), 'y')] : []),
  ];
  pane.refresh();
}
