import type { Controller } from './controller';
import { type ArrangedList, arrangeList, type ListShape } from './list-layout';
import type { ScrollFile } from './package-file';
import { ScrollPane } from './scroll-pane';
import { ascending, type ScrolledContent } from './scrolled-content';
import { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';

/** A list of entries of one kind. To fill it, set `renderer`, then `count`. Fires "scrollEnd" after scrolling. */
export class UIList extends UIComponent {
  /** Fills the entry at an index with its content. Called for all entries each time `count` is set. */
  renderer: ((index: number, entry: UIObject) => void) | null = null;
  private arranged: ArrangedList = { places: [], width: 0, height: 0 };

  constructor(
    private readonly makeEntry: () => UIObject,
    private readonly shape: ListShape,
    scroll?: ScrollFile,
  ) {
    super();
    this.kitFields = Object.keys(this).length;
    if (scroll) this.scroll = new ScrollPane(this, scroll, () => this.scrolled());
  }

  get count(): number {
    return this.children.length;
  }
  set count(value: number) {
    while (this.children.length > value) this.drop(this.children[this.children.length - 1]);
    while (this.children.length < value) this.add(this.makeEntry());
    // Arranges the entries before they are filled too, because `renderer` may scroll to a page.
    this.arrange();
    [...this.children].forEach((entry, index) => {
      this.renderer?.(index, entry);
    });
    this.arrange();
  }

  /** Scrolls to the first entry without animation. */
  toFirst(): void {
    this.scroll?.toStart();
  }

  /** Controller whose page always has the same index as the scroll page in view: changing one changes the other. */
  get pageBy(): Controller | null {
    return this.scroll?.pageBy ?? null;
  }
  set pageBy(controller: Controller | null) {
    if (this.scroll) this.scroll.pageBy = controller;
  }

  protected override resized(wider: number, higher: number): void {
    this.arrange();
    super.resized(wider, higher);
  }

  private arrange(): void {
    const entry = this.children[0] ?? { width: 0, height: 0 };
    this.arranged = arrangeList(this.shape, this.children.length, entry, this);
    this.children.forEach((child, at) => {
      const { x, y } = this.arranged.places[at];
      const { pivotX, pivotY, width, height } = child;
      if (child.pivotIsAnchor) child.setXY(x + pivotX * width, y + pivotY * height);
      else child.setXY(x, y);
    });
    this.scroll?.refresh();
  }

  /** Measures the entries for scrolling. In the layout "pages", a page that isn't full counts as a whole. */
  private scrolled(): ScrolledContent {
    const { places, width, height } = this.arranged;
    const { gapX = 0, gapY = 0, layout } = this.shape;
    const roundX = width + (layout === 'pages' ? 0 : gapX);
    const entry = this.children[0] ?? { width: 0, height: 0 };
    return {
      width,
      height,
      edgesX: ascending(places.map(({ x }) => x)),
      edgesY: ascending(places.map(({ y }) => y)),
      roundX: roundX >= this.width + entry.width ? roundX : 0,
      roundY: height + gapY >= this.height + entry.height ? height + gapY : 0,
    };
  }
}
