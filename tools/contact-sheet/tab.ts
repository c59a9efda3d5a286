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
