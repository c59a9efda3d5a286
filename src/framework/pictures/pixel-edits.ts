import type { Box } from '../../display';
import type { Xyz, Xyzw } from '../../engine';
import type { Pixels } from './pixels';

/** Blends the tinted brush onto the target by the brush's alpha, centred at (cx, cy) and clipped at the edges. */
export function stampPixels(target: Pixels, brush: Pixels, cx: number, cy: number, tint: Xyzw): void {
  const left = Math.floor(cx - brush.width / 2);
  const top = Math.floor(cy - brush.height / 2);
  const colors = [tint.x, tint.y, tint.z];
  for (let row = Math.max(0, -top); row < brush.height && top + row < target.height; row++) {
    for (let column = Math.max(0, -left); column < brush.width && left + column < target.width; column++) {
      const from = (row * brush.width + column) * 4;
      const to = ((top + row) * target.width + left + column) * 4;
      const weight = (tint.w * brush.data[from + 3]) / 255;
      for (let k = 0; k < 3; k++) {
        const old = target.data[to + k];
        target.data[to + k] = old + (brush.data[from + k] * colors[k] - old) * weight;
      }
    }
  }
}

/** Multiplies the colours inside the box by the tint. */
export function tintPixels({ data, width }: Pixels, box: Readonly<Box>, tint: Xyz): void {
  for (let y = box.y; y < box.y + box.height; y++) {
    for (let x = box.x; x < box.x + box.width; x++) {
      const at = (y * width + x) * 4;
      data[at] *= tint.x;
      data[at + 1] *= tint.y;
      data[at + 2] *= tint.z;
    }
  }
}
