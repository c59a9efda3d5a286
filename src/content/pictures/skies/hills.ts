/*
 * Paints a hill silhouette by blending between seeded random heights along the horizon.
 */
import { randomFrom } from '../painting/random';
import { colorOf, mix, mixColors, smooth } from '../painting/shade';
import { type Layer, type Range, ROUND } from './sky-look';

/** Layer of distant, round hills that fade into the haze at the bottom. */
export function hillLayer({ color, top, foot, tops, seed }: Range): Layer {
  const random = randomFrom(seed);
  const heights = Array.from({ length: tops }, () => random());
  const own = colorOf(color);
  return (side, height, below) => {
    if (height > top || height < -0.5) return below;
    // With 9 tops a hill spans 10 degrees, so side 95 wraps to 5 and gives place 0.5, halfway
    // between heights 0 and 1.
    const place = (((side % ROUND) + ROUND) % ROUND) / (ROUND / tops);
    const left = Math.floor(place) % tops;
    // The last height blends back into the first, which hides the seam at 90 degrees.
    const rise = mix(heights[left], heights[(left + 1) % tops], smooth(0, 1, place % 1));
    const edge = foot + (top - foot) * rise;
    return mixColors(below, own, smooth(edge, edge - 0.12, height) * smooth(-0.5, 1.5, height));
  };
}
