import type { Triple } from '../../scene3d';
import { lathe, plate, softBox } from '../kit/shapes/primitives';
import { placed, type Shape } from '../kit/shapes/shape';
import { PROP_COLORS as colors } from '../runner/pictures/palettes';
import type { PieceMesh } from './piece-mesh';
import { ringOf, spike } from './ring-of';

/** Rotates a shape's long axis from y to x. */
const ALONG_X: Triple = [0, 0, -90];

const drum = (radius: number, length: number, edge: number, sides = 14): Shape =>
  lathe(
    [
      [0, -length / 2],
      [radius - edge, -length / 2],
      [radius, -length / 2 + edge],
      [radius, length / 2 - edge],
      [radius - edge, length / 2],
      [0, length / 2],
    ],
    sides,
  );

/** Striped roller with spikes that rotates about its long axis. */
export function roller(mesh: PieceMesh): void {
  const stripes = 9;
  const width = 4.3 / stripes;
  const y = 0.16273;
  for (let i = 0; i < stripes; i++) {
    const x = (i - (stripes - 1) / 2) * width;
    const isRed = i % 2 === 0;
    const band = drum(isRed ? 0.4 : 0.36, width * 0.99, 0.04);
    mesh.add(placed(band, { turn: ALONG_X, at: [x, y, 0] }), colors, isRed ? 'red' : 'white');
    if (isRed) continue;
    const spikes = ringOf(spike(0.12, 0.34), 5, { turn: [90, 0, 0], at: [0, 0, 0.33] }, i / 4);
    mesh.add(placed(spikes, { turn: ALONG_X, at: [x, y, 0] }), colors, 'steel');
  }
}

/** The two posts that hold the roller. */
export function rollerPosts(mesh: PieceMesh): void {
  for (const x of [-2.38, 2.38]) {
    mesh.add(placed(softBox([0.3, 1.1, 0.5], 0.08), { at: [x, 0.02, 0] }), colors, 'ink');
    mesh.add(placed(softBox([0.55, 0.16, 0.95], 0.06), { at: [x, -0.5, 0] }), colors, 'ink');
    const cap = drum(0.27, 0.12, 0.04);
    mesh.add(placed(cap, { turn: ALONG_X, at: [x + Math.sign(x) * 0.18, 0.16273, 0] }), colors, 'gold');
  }
}

/** A beam with a hammer head at each end, on a post at the edge of the track. */
export function hammer(mesh: PieceMesh): void {
  const post: Shape = lathe(
    [
      [0.62, -1.06],
      [0.6, -0.9],
      [0.34, -0.72],
      [0.3, 0.3],
      [0.42, 0.36],
      [0.42, 0.56],
      [0.24, 0.72],
      [0, 0.76],
    ],
    14,
  );
  mesh.add(post, colors, 'ink');
  mesh.add(placed(drum(0.46, 0.34, 0.08), { at: [0, 0, 0] }), colors, 'gold');
  for (let i = 0; i < 6; i++) {
    const x = (i - 2.5) * 1.08;
    const beam = drum(0.19, 1.08, 0.02, 10);
    mesh.add(placed(beam, { turn: ALONG_X, at: [x, 0, 0] }), colors, i % 2 === 0 ? 'white' : 'red');
  }
  for (const x of [-3.7, 3.7]) {
    const head = placed(drum(0.5, 0.66, 0.06, 16), { turn: [90, 0, 0], at: [x, 0, 0] });
    mesh.add(head, colors, 'steel');
    for (const z of [-0.46, 0.46]) {
      const face = placed(drum(0.58, 0.32, 0.1, 16), { turn: [90, 0, 0], at: [x, 0, z] });
      mesh.add(face, colors, 'red');
    }
    mesh.add(placed(drum(0.26, 0.5, 0.04, 10), { turn: ALONG_X, at: [x * 0.9, 0, 0] }), colors, 'gold');
  }
}

/** Outline of a saw blade with slanted teeth. */
export const sawTeeth = (teeth: number, outer: number, inner: number): [number, number][] =>
  Array.from({ length: teeth * 2 }, (_, i) => {
    const angle = ((i + (i % 2 === 0 ? 0 : -0.62)) / (teeth * 2)) * Math.PI * 2;
    const radius = i % 2 === 0 ? outer : inner;
    return [Math.cos(angle) * radius, Math.sin(angle) * radius];
  });

/** Horizontal saw blade on a short post. */
export function blade(mesh: PieceMesh): void {
  mesh.add(
    placed(plate(sawTeeth(14, 1.65, 1.3), 0.2, 0.92, 0.3), { turn: [90, 0, 0] }),
    colors,
    'steel',
    0,
    30,
  );
  const ring = lathe(
    [
      [1.02, 0.17],
      [0.98, 0.28],
      [0.68, 0.36],
      [0.6, 0.24],
    ],
    20,
  );
  mesh.add(ring, colors, 'red');
  const hub = lathe(
    [
      [0.44, 0.28],
      [0.4, 0.44],
      [0.22, 0.58],
      [0, 0.62],
    ],
    12,
  );
  mesh.add(hub, colors, 'gold');
  const post = lathe(
    [
      [0.3, -0.7],
      [0.16, -0.5],
      [0.16, -0.08],
    ],
    10,
  );
  mesh.add(post, colors, 'ink');
}

/** Rotating pillar with spikes on all sides. */
export function pillar(mesh: PieceMesh): void {
  const bands: [string, number, number, number][] = [
    ['ink', 0.56, -1.5, -1.2],
    ['red', 0.46, -1.2, -0.45],
    ['white', 0.44, -0.45, 0.3],
    ['red', 0.46, 0.3, 1.05],
    ['ink', 0.54, 1.05, 1.25],
  ];
  for (const [color, radius, from, to] of bands) {
    mesh.add(placed(drum(radius, to - from, 0.05), { at: [0, (from + to) / 2, 0] }), colors, color);
  }
  const cap = lathe(
    [
      [0.4, 1.2],
      [0.34, 1.38],
      [0.16, 1.48],
      [0, 1.5],
    ],
    12,
  );
  mesh.add(cap, colors, 'gold');
  for (const [i, y] of [-0.82, -0.08, 0.68].entries()) {
    mesh.add(ringOf(spike(0.15, 0.38), 6, { turn: [90, 0, 0], at: [0, y, 0.4] }, i / 2), colors, 'steel');
  }
}

/** Row of spikes on a striped beam along z. */
export function spikeRow(mesh: PieceMesh): void {
  const blocks = 7;
  const length = 3.3 / blocks;
  for (let i = 0; i < blocks; i++) {
    const z = (i - (blocks - 1) / 2) * length;
    const block = placed(softBox([0.98, 0.34, length], 0.05), { at: [0, 0.2, z] });
    mesh.add(block, colors, i % 2 === 0 ? 'red' : 'white');
  }
  for (let i = 0; i < 5; i++) {
    const z = (i - 2) * 0.64;
    mesh.add(placed(spike(0.3, 1.2, 8), { at: [0, 0.34, z], turn: [0, i * 20, 0] }), colors, 'steel', 0, 50);
    const collar = lathe(
      [
        [0.36, 0.36],
        [0.34, 0.44],
        [0.26, 0.46],
      ],
      10,
    );
    mesh.add(placed(collar, { at: [0, 0, z] }), colors, 'ink');
  }
}
