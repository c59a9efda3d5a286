import { randomFrom } from '../painting/random';

/** A drawing that goes on over its edges: everything is drawn again at its neighbours' places. */
export function tile(size: number, ground: string, shapes: string, defs = ''): string {
  const places = [-1, 0, 1].flatMap((x) => [-1, 0, 1].map((y) => [x * size, y * size]));
  const copies = places.map(([x, y]) => `<use href="#shapes" x="${x}" y="${y}"/>`).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
<defs>${defs}<g id="shapes">${shapes}</g></defs><rect width="${size}" height="${size}" fill="${ground}"/>${copies}</svg>`;
}

export interface Place {
  x: number;
  y: number;
  /** 0 to 1, for whatever differs from one to the next. */
  chance: number;
}

/** Places that keep their distance from one another, over the edges too. */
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
