/*
 * Draws a grass texture as SVG text, with the tuft shape that the room floors share. `scatter`
 * picks the places, a shape function turns each place into markup, and `tile` repeats the result
 * across the edges. Variation comes from the place's `chance`, so the same seeds give the same
 * picture.
 */
import { type Place, scatter, tile } from './tile';

const SIZE = 1024;

/** A round patch with a wavy edge. */
function patch({ x, y, chance }: Place, radius: number, color: string): string {
  const points = Array.from({ length: 9 }, (_, i) => {
    const angle = (i / 9) * 2 * Math.PI;
    // The squared sine stays between 0 and 1, so the reach varies from 0.85 to 1.15 times the
    // radius: 102 to 138 for a radius of 120.
    const reach = radius * (0.85 + 0.3 * Math.sin(angle * 2 + chance * 9) ** 2);
    return [x + Math.cos(angle) * reach * 1.25, y + Math.sin(angle) * reach];
  });
  return `<path d="${closedCurve(points)}" fill="${color}"/>`;
}

/** Smooth closed curve through the midpoints of a polygon's sides. */
function closedCurve(points: number[][]): string {
  const middle = (i: number) => {
    const [a, b] = [points[i % points.length], points[(i + 1) % points.length]];
    return `${((a[0] + b[0]) / 2).toFixed(1)} ${((a[1] + b[1]) / 2).toFixed(1)}`;
  };
  // The polygon's corners serve as control points and are not touched by the curve. Neighbouring
  // bends share a tangent at the midpoint where they meet, which avoids kinks. With 9 points the
  // last bend ends at `middle(9)`, which the modulo turns into `middle(0)`, the starting point.
  const bends = points.map((_, i) => {
    const [x, y] = points[(i + 1) % points.length];
    return `Q${x.toFixed(1)} ${y.toFixed(1)} ${middle(i + 1)}`;
  });
  return `M${middle(0)}${bends.join('')}Z`;
}

/** Tuft of three blades of grass. */
export function tuft({ x, y, chance }: Place, size: number, color: string): string {
  const s = size * (0.8 + chance * 0.4);
  return `<path d="M${x - s} ${y}q${s * 0.1} ${-s * 0.8} ${-s * 0.3} ${-s}M${x} ${y}v${-s * 1.4}M${x + s} ${y}q${-s * 0.1} ${-s * 0.8} ${s * 0.3} ${-s}" stroke="${color}" stroke-width="${s * 0.5}" stroke-linecap="round" fill="none"/>`;
}

function flower({ x, y, chance }: Place, size: number): string {
  // Needs a `chance` below 1: 0.5 selects index 1, but 1 would select index 3, past the end.
  const color = ['#ffffff', '#ffe68a', '#ffb9d6'][Math.floor(chance * 3)];
  const petals = Array.from({ length: 5 }, (_, i) => {
    const angle = (i / 5 + chance) * 2 * Math.PI;
    return `<circle cx="${x + Math.cos(angle) * size}" cy="${y + Math.sin(angle) * size}" r="${size * 0.72}" fill="${color}"/>`;
  });
  return `${petals.join('')}<circle cx="${x}" cy="${y}" r="${size * 0.6}" fill="#ffb52e"/>`;
}

/** Meadow texture that tiles. The crowd takes about three seconds to run past one tile. */
export function meadow(): string {
  // Later shapes cover earlier ones, so the large patches come first and the flowers last.
  const parts = [
    ...scatter(5, SIZE, 9, 250).map((place) => patch(place, 120, '#7cc797')),
    ...scatter(9, SIZE, 10, 230).map((place) => patch(place, 62, '#5fae7e')),
    ...scatter(21, SIZE, 60, 90).map((place) => tuft(place, 9, '#4b9c6c')),
    ...scatter(33, SIZE, 34, 110).map((place) => flower(place, 6)),
  ];
  return tile(SIZE, '#6dba8a', parts.join(''));
}
