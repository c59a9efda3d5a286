import type { Xy } from '../engine';

export interface Box extends Xy {
  width: number;
  height: number;
}

export function insideBox(box: Readonly<Box>, x: number, y: number): boolean {
  return x >= box.x && y >= box.y && x < box.x + box.width && y < box.y + box.height;
}
