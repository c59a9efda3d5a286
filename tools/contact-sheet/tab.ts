/** One family of content. `query` holds the settings of the page's address. */
export interface Tab {
  name: string;
  /** Fills the area; done when everything in it can be seen. */
  show(area: HTMLElement, query: URLSearchParams): void | Promise<void>;
}

/** A picture with its name below. */
export function entry(area: HTMLElement, name: string, picture: HTMLElement): void {
  const figure = document.createElement('figure');
  const caption = document.createElement('figcaption');
  caption.textContent = name;
  figure.append(picture, caption);
  area.append(figure);
}

/** Pictures of one size side by side, taken from left to right. */
export function stripOf(
  count: number,
  width: number,
  height: number,
  take: (at: number) => HTMLCanvasElement,
): HTMLCanvasElement {
  const strip = document.createElement('canvas');
  strip.width = width * count;
  strip.height = height;
  const context = strip.getContext('2d')!;
  for (let at = 0; at < count; at++) context.drawImage(take(at), at * width, 0);
  return strip;
}
