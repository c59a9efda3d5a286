import { randomFrom } from '../painting/random';
import { colorOf, mix, mixColors, smooth } from '../painting/shade';
import { fromMiddle, type Layer, ROUND } from './sky-look';

/** Upper edge of the cloud sea, in degrees from the horizon (negative is below). Other layers have higher clouds. */
const TOP = -24;
const radians = Math.PI / 180;

export interface CloudSea {
  count: number;
  seed: number;
  light: string;
  shade: string;
}

/** Layer of round clouds on a horizontal plane far below the camera. */
export function cloudSea({ count, seed, light, shade }: CloudSea): Layer {
  const random = randomFrom(seed);
  const balls = Array.from({ length: count }, (_, i) => ({
    side: random() * ROUND,
    out: 2.5 * Math.sqrt((i + 0.5) / count),
    radius: mix(0.16, 0.34, random()),
  }));
  const [bright, dark] = [colorOf(light), colorOf(shade)];
  return (side, height, below) => {
    if (height > TOP) return below;
    // Horizontal distance to the point seen at this angle, in multiples of the camera's height above the plane.
    const out = 1 / Math.tan(-height * radians);
    let lit = 0;
    let opacity = 0;
    for (const ball of balls) {
      if (Math.abs(out - ball.out) > ball.radius) continue;
      const turn = fromMiddle(side - ball.side) * radians;
      const distance =
        Math.sqrt(out * out + ball.out * ball.out - 2 * out * ball.out * Math.cos(turn)) / ball.radius;
      if (distance >= 1) continue;
      opacity = Math.max(opacity, smooth(1, 0.8, distance));
      lit = Math.max(
        lit,
        (1 - distance * distance) * 0.7 + 0.3 * smooth(-1, 1, (out - ball.out) / ball.radius),
      );
    }
    const far = smooth(TOP, TOP - 8, height);
    return mixColors(below, mixColors(dark, bright, lit), opacity * far * 0.9);
  };
}
