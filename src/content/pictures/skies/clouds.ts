import { randomFrom } from '../painting/random';
import { colorOf, mix, mixColors, smooth } from '../painting/shade';
import { type CloudBank, fromMiddle, type Layer, ROUND } from './sky-look';

interface Puff {
  /** Position in degrees: `side` from the middle of the cloud, `height` above its flat bottom. */
  side: number;
  height: number;
  radius: number;
}

interface Cloud {
  side: number;
  foot: number;
  reach: number;
  puffs: Puff[];
}

/** Layer of clouds with flat bottoms. */
export function cloudLayer(bank: CloudBank): Layer {
  const random = randomFrom(bank.seed);
  const clouds = Array.from({ length: bank.count }, (_, i): Cloud => {
    const width = bank.width * mix(0.5, 1, random());
    return {
      side: ((i + random() * 0.7) / bank.count) * ROUND,
      foot: bank.foot + bank.width * 0.12 * (random() - 0.5),
      reach: width * 0.75,
      puffs: heap(random, width),
    };
  });
  const [light, shade] = [colorOf(bank.light), colorOf(bank.shade)];
  return (side, height, below) => {
    let color = below;
    for (const cloud of clouds) {
      const dy = height - cloud.foot;
      if (dy < -1 || dy > cloud.reach) continue;
      const dx = fromMiddle(side - cloud.side);
      if (Math.abs(dx) > cloud.reach) continue;
      const [opacity, lit] = heapAt(cloud.puffs, dx, dy);
      if (opacity > 0) color = mixColors(color, mixColors(shade, light, lit), opacity * bank.strength);
    }
    return color;
  };
}

/** Puffs of one cloud: small ones at both ends, large ones in the middle. */
function heap(random: () => number, width: number): Puff[] {
  return Array.from({ length: 9 }, (_, i) => {
    const bulge = 1 - (Math.abs(i / 8 - 0.5) * 1.7) ** 2;
    const radius = width * mix(0.07, 0.2, bulge) * mix(0.8, 1.15, random());
    return { side: (i / 8 - 0.5) * width, height: radius * mix(0.3, 0.9, random() * bulge), radius };
  });
}

function heapAt(puffs: readonly Puff[], dx: number, dy: number): [opacity: number, lit: number] {
  let opacity = 0;
  let light = 0;
  let weights = 0;
  for (const { side, height, radius } of puffs) {
    const distance = Math.hypot(dx - side, dy - height) / radius;
    if (distance >= 1) continue;
    opacity = Math.max(opacity, smooth(1, 0.9, distance));
    // Puffs count more near their centre, which avoids seams where they overlap.
    const weight = (1 - distance * distance) ** 2;
    light += weight * smooth(-0.8, 0.75, (dy - height) / radius - 0.25 * ((dx - side) / radius));
    weights += weight;
  }
  return [opacity * smooth(-0.15, 0.15, dy), weights > 0 ? light / weights : 0];
}
