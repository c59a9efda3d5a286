import { EventDispatcher } from '../engine';
import type { ControllerFile } from './package-file';

/** Chooses one of several pages of a component; its parts look as their layout says for that page. Fires "change". */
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

  /** By name; an unknown one selects the first page. */
  get page(): string {
    return this.pages[this.selected] ?? '';
  }
  set page(name: string | undefined) {
    this.index = Math.max(0, this.pages.indexOf(name ?? ''));
  }
}
