/** Left and right edges of the lane, the kerb and the border, as fractions of the texture's width. */
export const ROAD_PICTURE = {
  way: [0.01, 0.66],
  kerb: [0.7, 0.78],
  border: [0.82, 0.98],
} as const;

const SIZE = 512;

/** SVG rectangle from x = `from` to `to`. Values are fractions of the texture; only the corner radius is in pixels. */
const rect = (from: number, to: number, y: number, height: number, color: string, round = 0) =>
  `<rect x="${from * SIZE}" width="${(to - from) * SIZE}" y="${y * SIZE}" height="${height * SIZE}" rx="${round}" fill="${color}"/>`;

/** SVG arrow that points up. All positions and sizes are fractions of the texture. */
function chevron(middle: number, tip: number, width: number, length: number, color: string): string {
  const half = width / 2;
  const points = [
    [0, 0],
    [half, half],
    [half, half + length],
    [0, length],
    [-half, half + length],
    [-half, half],
  ].map(([x, y]) => `${((middle + x) * SIZE).toFixed(1)},${((tip + y) * SIZE).toFixed(1)}`);
  return `<polygon points="${points.join(' ')}" fill="${color}"/>`;
}

/**
 * Draws the road texture, which repeats about once per second of running. Strong contrast makes the speed visible.
 * Materials tint the lane pale blue and the sides strong blue.
 */
export function drawRoad(): string {
  const [left, right] = ROAD_PICTURE.way;
  const at = (share: number) => left + (right - left) * share;
  const [inner, outer] = ROAD_PICTURE.border;
  const halves = [0, 0.5];
  const quarters = [0, 0.25, 0.5, 0.75];
  const parts = [
    rect(0, 0.68, 0, 1, '#f5f1ea'),
    rect(0, 0.68, 0, 0.5, '#d9dadf'),
    ...halves.flatMap((y) =>
      [1 / 3, 2 / 3].map((lane) => rect(at(lane) - 0.009, at(lane) + 0.009, y + 0.1, 0.3, '#ffffff', 4)),
    ),
    // White lines along both edges of the lane.
    rect(0, at(0.022), 0, 1, '#ffffff'),
    rect(at(0.978), 0.68, 0, 1, '#ffffff'),
    ...quarters.map((y) => rect(0.68, 0.8, y, 0.125, '#ffffff')),
    ...quarters.map((y) => rect(0.68, 0.8, y + 0.125, 0.125, '#7fa6b4')),
    rect(0.8, 1, 0, 1, '#8cc4d2'),
    ...quarters.map((y) => chevron((inner + outer) / 2, y + 0.03, outer - inner - 0.03, 0.07, '#b4e2ec')),
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">${parts.join('')}</svg>`;
}
