/** The functions of this file test in 2D whether points, segments, circles and rectangles touch. */

export const pointInCircle = (cx: number, cy: number, px: number, py: number, r: number): boolean =>
  (px - cx) ** 2 + (py - cy) ** 2 - r * r <= 0;

/** True if the segment crosses the circle's outline; false if it is wholly inside. */
export function segmentCrossesCircle(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  cx: number,
  cy: number,
  r: number,
): boolean {
  const firstInside = pointInCircle(cx, cy, x1, y1, r);
  const secondInside = pointInCircle(cx, cy, x2, y2, r);
  if (firstInside || secondInside) return firstInside !== secondInside;
  // Line through both ends as a x + b y + c = 0.
  const a = y1 - y2;
  const b = x2 - x1;
  const c = x1 * y2 - y1 * x2;
  if ((a * a + b * b) * r * r < (a * cx + b * cy + c) ** 2) return false;
  return (
    (cx - x1) * (x2 - x1) + (cy - y1) * (y2 - y1) > 0 && (cx - x2) * (x1 - x2) + (cy - y2) * (y1 - y2) > 0
  );
}

export interface Box2D {
  xMin: number;
  xMax: number;
  yMin: number;
  yMax: number;
}

export function circleTouchesBox(box: Box2D, cx: number, cy: number, r: number): boolean {
  const dx = Math.min(Math.abs(box.xMin - cx), Math.abs(box.xMax - cx));
  const dy = Math.min(Math.abs(box.yMin - cy), Math.abs(box.yMax - cy));
  if (dx * dx + dy * dy < r * r) return true;
  const awayX = Math.abs((box.xMin + box.xMax) / 2 - cx);
  const awayY = Math.abs((box.yMin + box.yMax) / 2 - cy);
  const halfWidth = Math.abs(box.xMax - box.xMin) / 2;
  const halfHeight = Math.abs(box.yMax - box.yMin) / 2;
  return (awayX < halfWidth + r && awayY < halfHeight) || (awayY < halfHeight + r && awayX < halfWidth);
}

/** True if (px, py) is strictly inside the rectangle. (x0, y0) is its top left corner; y grows upwards. */
export const pointInBox = (x0: number, y0: number, x1: number, y1: number, px: number, py: number): boolean =>
  x0 < px && px < x1 && y1 < py && py < y0;

/** True if the point is strictly inside a rotated rectangle, given by three of its corners. */
export function pointInTurnedBox(
  topLeftX: number,
  topLeftY: number,
  bottomLeftX: number,
  bottomLeftY: number,
  bottomRightX: number,
  bottomRightY: number,
  px: number,
  py: number,
): boolean {
  const ex = bottomRightX - bottomLeftX;
  const ey = bottomRightY - bottomLeftY;
  // A vertical left edge means that the rectangle isn't rotated, unless it is upside down.
  if (Math.abs(topLeftX - bottomLeftX) <= 0.001 && ex >= 0) {
    return pointInBox(topLeftX, topLeftY, bottomRightX, bottomRightY, px, py);
  }
  const length = Math.sqrt(ex * ex + ey * ey);
  const cos = ex / length;
  const sin = ey / length;
  return pointInBox(
    cos * topLeftX + sin * topLeftY,
    cos * topLeftY - sin * topLeftX,
    cos * bottomRightX + sin * bottomRightY,
    cos * bottomRightY - sin * bottomRightX,
    cos * px + sin * py,
    cos * py - sin * px,
  );
}
