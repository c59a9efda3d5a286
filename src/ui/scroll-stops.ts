import type { ScrollFile } from './package-file';
import type { ScrollAxis } from './scroll-axis';

/** Number of pages, each as large as the view; at least one. */
const pageCount = ({ content, view }: ScrollAxis): number =>
  view > 0 ? Math.max(1, Math.ceil(content / view)) : 1;

/** Index of the page in view, or of the one that is being scrolled to. */
export function pageOf(axis: ScrollAxis): number {
  const { target, view, round } = axis;
  if (view <= 0) return 0;
  const pages = pageCount(axis);
  if (round > 0) return Math.round((-target - startOfRound(axis, -target)) / view) % pages;
  return Math.min(pages - 1, Math.max(0, Math.round(-target / view)));
}

/** Position that brings a page into view. Endless content has several such positions: the nearest one counts. */
export function placeOfPage({ position, view, overlap, round }: ScrollAxis, page: number): number {
  if (round === 0) return -Math.min(overlap, page * view);
  return Math.round((position + page * view) / round) * round - page * view;
}

/**
 * Position at which released content comes to rest: `target`, where it would stop by itself, or a page or entry that
 * begins nearby. `from` is the content's position at touch-down.
 */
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
    // Even a fast flick turns only one page.
    wanted = Math.min(view - from, Math.max(-view - from, wanted));
  }
  if (round === 0) return -Math.min(overlap, restingEdge(stops, wanted, from - target));
  const start = startOfRound(axis, wanted);
  return -start - restingEdge([...stops, round], wanted - start, from - target);
}

const startOfRound = ({ round }: ScrollAxis, distance: number) => Math.floor(distance / round) * round;

/**
 * Chooses the edge at which the content comes to rest. `edges` are the distances of its entries or pages from its
 * start. `target` is where the content would stop by itself: if that is at least 30 % of the way to the next edge in
 * the direction of the drag, this edge is chosen, otherwise the previous one.
 */
export function restingEdge(edges: readonly number[], target: number, direction: number): number {
  const after = edges.findIndex((edge) => edge > target);
  if (after < 0) return edges[edges.length - 1] ?? 0;
  if (after === 0) return edges[0];
  const [lower, upper] = [edges[after - 1], edges[after]];
  const needed = 0.5 - Math.sign(direction) * 0.2;
  return (target - lower) / (upper - lower) > needed ? upper : lower;
}
