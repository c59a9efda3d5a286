export type FillMethod = 'right' | 'left' | 'down' | 'up' | 'clockwise';

/**
 * Outline (x, y, x, y…) of the visible part of a picture, from `amount` 0 (nothing) to 1 (all). With "clockwise" the
 * part grows from 12 o'clock, with the other methods in the direction of their name.
 */
export function fillShape(method: FillMethod, amount: number, width: number, height: number): number[] {
  const part = Math.min(Math.max(amount, 0), 1);
  switch (method) {
    case 'right':
      return rectangle(0, 0, width * part, height);
    case 'left':
      return rectangle(width * (1 - part), 0, width, height);
    case 'down':
      return rectangle(0, 0, width, height * part);
    case 'up':
      return rectangle(0, height * (1 - part), width, height);
    case 'clockwise':
      return sector(part, width / 2, height / 2);
  }
}

const rectangle = (left: number, top: number, right: number, bottom: number) => [
  left,
  top,
  right,
  top,
  right,
  bottom,
  left,
  bottom,
];

/** Corners clockwise from the top right. `turn` is a corner's angle from 12 o'clock, as a fraction of a full turn. */
const CORNERS = [
  { x: 1, y: -1, turn: 0.125 },
  { x: 1, y: 1, turn: 0.375 },
  { x: -1, y: 1, turn: 0.625 },
  { x: -1, y: -1, turn: 0.875 },
];

function sector(part: number, halfWidth: number, halfHeight: number): number[] {
  const points = [halfWidth, halfHeight, halfWidth, 0];
  for (const corner of CORNERS) {
    if (corner.turn < part) points.push(halfWidth * (1 + corner.x), halfHeight * (1 + corner.y));
  }
  const angle = part * 2 * Math.PI;
  const x = Math.sin(angle);
  const y = -Math.cos(angle);
  // Extends a ray from the centre at `angle` to the edge of a square, which is then stretched to the picture's size.
  const reach = 1 / Math.max(Math.abs(x), Math.abs(y));
  points.push(halfWidth * (1 + x * reach), halfHeight * (1 + y * reach));
  return points;
}
