import type { ScrollFile } from './package-file';
import type { ScrollAxis } from './scroll-axis';

/** Whole views that the content fills, one at least. */
const pageCount = ({ content, view }: ScrollAxis): number =>
  view > 0 ? Math.max(1, Math.ceil(content / view)) : 1;

/** The page in view, or on its way there. */
export function pageOf(axis: ScrollAxis): number {
  const { target, view, round } = axis;
  if (view <= 0) return 0;
  const pages = pageCount(axis);
  if (round > 0) return Math.round((-target - startOfRound(axis, -target)) / view) % pages;
  return Math.min(pages - 1, Math.max(0, Math.round(-target / view)));
}

/** Position that brings a page into view: of content that comes round, the nearest one. */
export function placeOfPage({ position, view, overlap, round }: ScrollAxis, page: number): number {
  if (round === 0) return -Math.min(overlap, page * view);
  return Math.round((position + page * view) / round) * round - page * view;
}

/** Where content comes to rest that is on its way to `target`, dragged there from `from`. */
export function restingPlace(
  axis: ScrollAxis,
  { paged, snapped }: ScrollFile,
  target: number,
  from: number,
  edges: readonly number[],
): number {
  if (!paged && !snapped) return target;
  const { view, round, overlap } = axis;
  let wanted = -target;
  let stops = edges;
  if (paged) {
    stops = Array.from({ length: pageCount(axis) }, (_, page) => page * view);
    // A flick turns one page, however fast.
    wanted = Math.min(view - from, Math.max(-view - from, wanted));
  }
  if (round === 0) return -Math.min(overlap, restingEdge(stops, wanted, from - target));
  const start = startOfRound(axis, wanted);
  return -start - restingEdge([...stops, round], wanted - start, from - target);
}

const startOfRound = ({ round }: ScrollAxis, distance: number) => Math.floor(distance / round) * round;

/**
 * Where content comes to rest that stops at edges only. Distances from its start, edges ascending. A drag needs
 * less than a third of the way to the next edge to go on there.
 */
export function restingEdge(edges: readonly number[], target: number, direction: number): number {
  const after = edges.findIndex((edge) => edge > target);
  if (after < 0) return edges[edges.length - 1] ?? 0;
  if (after === 0) return edges[0];
  const [lower, upper] = [edges[after - 1], edges[after]];
  const needed = 0.5 - Math.sign(direction) * 0.2;
  return (target - lower) / (upper - lower) > needed ? upper : lower;
}
