import { EventDispatcher } from '../engine';
import type { ControllerFile } from './package-file';

/**
 * Switches a component between pages, for which the layout lists different positions, looks and texts of the parts.
 * Fires "change" when the page changes.
 */
export class Controller extends EventDispatcher {
  readonly name: string;
  readonly pages: readonly string[];
  private selected: number;

  constructor({ name, pages, page = 0 }: ControllerFile) {
    super();
    this.name = name;
    this.pages = typeof pages === 'number' ? Array.from({ length: pages }, (_, at) => String(at)) : pages;
    this.selected = page;
  }

  get index(): number {
    return this.selected;
  }
  set index(value: number) {
    if (value === this.selected) return;
    this.selected = value;
    this.fire('change');
  }

  /** Name of the current page. Setting an unknown name selects the first page. */
  get page(): string {
    return this.pages[this.selected] ?? '';
  }
  set page(name: string | undefined) {
    this.index = Math.max(0, this.pages.indexOf(name ?? ''));
  }
}
