/** Fields across the road's picture, in shares of its width: the way, the kerb, the border. */
export const ROAD_PICTURE = {
  way: [0.01, 0.66],
  kerb: [0.7, 0.78],
  border: [0.82, 0.98],
} as const;

const WIDTH = 512;
const HEIGHT = 512;

const rect = (from: number, to: number, y: number, height: number, color: string) =>
  `<rect x="${from * WIDTH}" width="${(to - from) * WIDTH}" y="${y * HEIGHT}" height="${height * HEIGHT}" fill="${color}"/>`;

/** Repeats along the track. The materials tint it: pale blue for the way, strong blue for its sides. */
export function drawRoad(): string {
  const [left, right] = ROAD_PICTURE.way;
  const at = (share: number) => left + (right - left) * share;
  const dashes = [1 / 3, 2 / 3].flatMap((lane) =>
    [0.1, 0.6].map(
      (y) =>
        `<rect x="${(at(lane) - 0.007) * WIDTH}" width="${0.014 * WIDTH}" y="${y * HEIGHT}" height="${0.3 * HEIGHT}" rx="3" fill="#ffffff"/>`,
    ),
  );
  const parts = [
    rect(0, 0.68, 0, 1, '#f2f2ee'),
    rect(0, 0.68, 0, 0.5, '#e9eaea'),
    ...dashes,
    // White edges of the way.
    rect(0, at(0.02), 0, 1, '#ffffff'),
    rect(at(0.98), 0.68, 0, 1, '#ffffff'),
    ...[0, 1, 2, 3].map((i) => rect(0.68, 0.8, i / 4, 0.125, '#ffffff')),
    ...[0, 1, 2, 3].map((i) => rect(0.68, 0.8, i / 4 + 0.125, 0.125, '#8f9bb0')),
    rect(0.8, 1, 0, 1, '#dfe4ee'),
    rect(0.8, 1, 0, 0.5, '#d2d9e6'),
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">${parts.join('')}</svg>`;
}
