import type { ListPart } from './package-file';

export type ListShape = Pick<ListPart, 'layout' | 'columns' | 'rows' | 'gapX' | 'gapY' | 'foot' | 'centered'>;

interface Size {
  width: number;
  height: number;
}

export interface ArrangedList extends Size {
  places: { x: number; y: number }[];
}

/** Positions of a list's entries, all of the size `entry`, and their total size. `view` is the list's visible area. */
export function arrangeList(shape: ListShape, count: number, entry: Size, view: Size): ArrangedList {
  const { layout = 'column', gapX = 0, gapY = 0, foot = 0, centered } = shape;
  const columns = layout === 'column' ? 1 : layout === 'row' ? Math.max(count, 1) : (shape.columns ?? 1);
  const perPage = layout === 'pages' ? columns * (shape.rows ?? 1) : Number.POSITIVE_INFINITY;
  const stepX = entry.width + gapX;
  const stepY = entry.height + gapY;
  const wide = Math.min(columns, count) * stepX - gapX;
  const left = centered ? Math.max(0, (view.width - wide) / 2) : 0;
  const places = Array.from({ length: count }, (_, at) => {
    const page = Math.floor(at / perPage);
    const onPage = perPage === Number.POSITIVE_INFINITY ? at : at % perPage;
    return {
      x: page * view.width + left + (onPage % columns) * stepX,
      y: Math.floor(onPage / columns) * stepY,
    };
  });
  if (layout === 'pages')
    return { places, width: Math.ceil(count / perPage) * view.width, height: view.height };
  const lines = Math.ceil(count / columns);
  return { places, width: Math.max(0, left + wide), height: Math.max(0, lines * stepY - gapY) + foot };
}
