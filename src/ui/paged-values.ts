import type { Controller } from './controller';
import type { PageValues, PartBase } from './package-file';
import type { UIObject } from './ui-object';

type Key = keyof PageValues;
type Value = string | number | boolean;

/** Code or a resized parent may change these values too: a page change only adds the two pages' difference. */
const PLACES = new Set<Key>(['x', 'y', 'width', 'height']);

/** Sets a part's position, look and visibility to what the layout lists for its component's current page. */
export class PagedValues {
  private readonly laidOut = new Map<Key, Value>();
  private readonly shown = new Map<Key, Value>();

  constructor(
    private readonly object: UIObject,
    private readonly part: Pick<PartBase, 'shows' | 'pages'>,
  ) {
    for (const pages of Object.values(part.pages ?? {})) {
      for (const values of Object.values(pages)) {
        for (const key of Object.keys(values) as Key[]) this.laidOut.set(key, object[key]);
      }
    }
  }

  apply(controller: Controller, all: readonly Controller[]): void {
    const { shows, pages } = this.part;
    if (shows?.[controller.name]) {
      this.object.shownByPage = all.every(({ name, index }) => shows[name]?.includes(index) ?? true);
    }
    const own = pages?.[controller.name];
    if (!own) return;
    const keys = new Set(Object.values(own).flatMap((values) => Object.keys(values) as Key[]));
    for (const key of keys) this.write(key, own[controller.index]?.[key] ?? this.laidOut.get(key)!);
  }

  private write(key: Key, value: Value): void {
    const before = this.shown.get(key) ?? this.laidOut.get(key)!;
    if (value === before) return;
    this.shown.set(key, value);
    const next = PLACES.has(key)
      ? (this.object[key] as number) + (value as number) - (before as number)
      : value;
    Object.assign(this.object, { [key]: next });
  }
}
