import type { PulledFile, ScrollFile } from './package-file';
import { ScrollBar } from './scroll-bar';
import type { UIComponent } from './ui-component';

/** Creates the header, footer and scroll bars of a scrolling component. `make` creates a component by its address. */
export function dressPane(
  owner: UIComponent,
  { header, footer, barX, barY }: ScrollFile,
  make: (address: string) => UIComponent,
): void {
  const pane = owner.scroll;
  if (!pane || !(header || footer || barX || barY)) return;
  // Adds only the component's node, not the component itself: a list would count it as an entry.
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
    // Draws the content in front of the header and footer.
    owner.node.addChild(pane.content);
  }
  pane.bars = [
    ...(barX ? [new ScrollBar(add(barX), 'x')] : []),
    ...(barY ? [new ScrollBar(add(barY), 'y')] : []),
  ];
  pane.refresh();
}
