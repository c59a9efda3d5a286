/** Tab for one kind of content. `query` is the query string of the page's address. */
export interface Tab {
  name: string;
  /** Fills the area. Returns once everything in it is visible. */
  show(area: HTMLElement, query: URLSearchParams): void | Promise<void>;
}

/** Adds a picture with a caption to the area. */
export function entry(area: HTMLElement, name: string, picture: HTMLElement): void {
  const figure = document.createElement('figure');
  const caption = document.createElement('figcaption');
  caption.textContent = name;
  figure.append(picture, caption);
  area.append(figure);
}

/** Puts `count` pictures of the same size next to each other. `take` makes them one by one, from left to right. */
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
