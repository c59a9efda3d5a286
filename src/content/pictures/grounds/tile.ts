import { randomFrom } from '../painting/random';

/** SVG that tiles without seams: shapes that cross an edge also appear at the opposite one. */
export function tile(size: number, ground: string, shapes: string, defs = ''): string {
  const places = [-1, 0, 1].flatMap((x) => [-1, 0, 1].map((y) => [x * size, y * size]));
  const copies = places.map(([x, y]) => `<use href="#shapes" x="${x}" y="${y}"/>`).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
<defs>${defs}<g id="shapes">${shapes}</g></defs><rect width="${size}" height="${size}" fill="${ground}"/>${copies}</svg>`;
}

export interface Place {
  x: number;
  y: number;
  /** Random number from 0 to 1 that varies the shape drawn at this place. */
  chance: number;
}

/** Random places at least `distance` apart, also across the tile's edges. */
export function scatter(seed: number, size: number, count: number, distance: number): Place[] {
  const random = randomFrom(seed);
  const places: Place[] = [];
  for (let tries = 0; places.length < count && tries < count * 40; tries++) {
    const place = { x: random() * size, y: random() * size, chance: random() };
    const isFree = places.every((other) => {
      const [dx, dy] = [Math.abs(place.x - other.x), Math.abs(place.y - other.y)];
      return Math.hypot(Math.min(dx, size - dx), Math.min(dy, size - dy)) > distance;
    });
    if (isFree) places.push(place);
  }
  return places;
}
