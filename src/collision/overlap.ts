import type { Solid } from './solid';

export function overlap(a: Solid, b: Solid): boolean {
  for (let i = 0; i < 3; i++) {
    if (Math.abs(a.center[i] - b.center[i]) > a.reach[i] + b.reach[i]) return false;
  }
  if (a.round) return b.round ? spheresMeet(a, b) : sphereMeetsBox(a, b);
  return b.round ? sphereMeetsBox(b, a) : boxesMeet(a, b);
}

function spheresMeet(a: Solid, b: Solid): boolean {
  const reach = a.radius + b.radius;
  let distance = 0;
  for (let i = 0; i < 3; i++) distance += (a.center[i] - b.center[i]) ** 2;
  return distance <= reach * reach;
}

function sphereMeetsBox(sphere: Solid, box: Solid): boolean {
  box.toLocal(sphere.center[0], sphere.center[1], sphere.center[2], offset);
  let distance = 0;
  for (let i = 0; i < 3; i++) distance += Math.max(Math.abs(offset[i]) - box.half[i], 0) ** 2;
  return distance <= sphere.radius * sphere.radius;
}

/**
 * Separating-axis test: boxes are apart if there is a gap along a face normal or along the cross product of two edges.
 */
function boxesMeet(a: Solid, b: Solid): boolean {
  a.toLocal(b.center[0], b.center[1], b.center[2], offset);
  const { half: ha } = a;
  const { half: hb } = b;
  for (let i = 0; i < 3; i++) {
    for (let j = 0; j < 3; j++) {
      const dot =
        a.axes[3 * i] * b.axes[3 * j] +
        a.axes[3 * i + 1] * b.axes[3 * j + 1] +
        a.axes[3 * i + 2] * b.axes[3 * j + 2];
      turn[3 * i + j] = dot;
      // The small addition keeps parallel edges, whose cross product is 0, from counting as a gap.
      spread[3 * i + j] = Math.abs(dot) + 1e-9;
    }
  }
  for (let i = 0; i < 3; i++) {
    const reach = hb[0] * spread[3 * i] + hb[1] * spread[3 * i + 1] + hb[2] * spread[3 * i + 2];
    if (Math.abs(offset[i]) > ha[i] + reach) return false;
  }
  for (let j = 0; j < 3; j++) {
    const reach = ha[0] * spread[j] + ha[1] * spread[3 + j] + ha[2] * spread[6 + j];
    const distance = offset[0] * turn[j] + offset[1] * turn[3 + j] + offset[2] * turn[6 + j];
    if (Math.abs(distance) > hb[j] + reach) return false;
  }
  for (let i = 0; i < 3; i++) {
    const i1 = (i + 1) % 3;
    const i2 = (i + 2) % 3;
    for (let j = 0; j < 3; j++) {
      const j1 = (j + 1) % 3;
      const j2 = (j + 2) % 3;
      const reach =
        ha[i1] * spread[3 * i2 + j] +
        ha[i2] * spread[3 * i1 + j] +
        hb[j1] * spread[3 * i + j2] +
        hb[j2] * spread[3 * i + j1];
      if (Math.abs(offset[i2] * turn[3 * i1 + j] - offset[i1] * turn[3 * i2 + j]) > reach) return false;
    }
  }
  return true;
}

const offset = [0, 0, 0];
const turn = new Array<number>(9).fill(0);
const spread = new Array<number>(9).fill(0);
