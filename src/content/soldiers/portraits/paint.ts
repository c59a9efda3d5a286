import type { Triple } from '../../../scene3d';
import { turned, turnOf } from '../../kit/turns';
import { dot, unit } from '../../kit/vectors';
import type { Triangle } from './posed-figure';

/** Colour texture of a material, four bytes per pixel. */
export interface Skin {
  pixels: Uint8Array;
  side: number;
  tint: Triple;
}

/** Supersampling: the figure is painted this many times as wide and high, then reduced. */
const SHARP = 2;
/** Rotation of the figure: seen slightly from above, looking slightly past the viewer. */
const VIEW = turnOf([7, -22, 0]);
const LIGHT = unit([-0.35, 0.75, 0.6]);
const AMBIENT = 0.9;
const SUN = 0.42;
const INK: Triple = [36, 50, 77];
/** Width of the outline, as a fraction of the picture's width. */
const LINE = 0.022;

/** Paints a figure as large as the picture allows, with the ink outline of all pictures in the game. */
export function paintFigure(
  triangles: Triangle[],
  skins: ReadonlyMap<string, Skin>,
  width: number,
  height: number,
): Uint8ClampedArray {
  const canvas = new Canvas(width * SHARP, height * SHARP);
  const seen = triangles.map(({ corners, material }) => ({
    material,
    corners: corners.map(({ at, normal, uv }) => ({
      at: turned(at, VIEW),
      light: AMBIENT + SUN * Math.max(0, dot(unit(normal), LIGHT)),
      uv,
    })),
  }));
  const places = seen.flatMap(({ corners }) => corners.map(({ at }) => at));
  const range = (axis: 0 | 1) => {
    const values = places.map((place) => place[axis]);
    return [values.reduce((a, b) => Math.min(a, b)), values.reduce((a, b) => Math.max(a, b))];
  };
  const [left, right] = range(0);
  const [bottom, top] = range(1);
  const room = canvas.width * (LINE + 0.005);
  const scale = Math.min(
    (canvas.width - room * 2) / (right - left),
    (canvas.height - room * 2) / (top - bottom),
  );
  for (const { corners, material } of seen) {
    const skin = skins.get(material)!;
    canvas.fill(
      corners.map(({ at: [x, y, z], light, uv: [u, v] }) => [
        canvas.width / 2 + (x - (left + right) / 2) * scale,
        canvas.height - room - (y - bottom) * scale,
        z,
        light,
        u,
        v,
      ]),
      skin,
    );
  }
  canvas.outline(canvas.width * LINE);
  return canvas.reduced(SHARP);
}

/** Corner of a triangle: x, y, depth (larger is nearer), light, and the texture coordinates u and v. */
type Point = number[];

class Canvas {
  private readonly depth: Float32Array;
  /** Four values per pixel: red, green, blue, and 1 if the figure covers the pixel. */
  private readonly colors: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.depth = new Float32Array(width * height).fill(Number.NEGATIVE_INFINITY);
    this.colors = new Float32Array(width * height * 4);
  }

  fill([a, b, c]: Point[], { pixels, side, tint }: Skin): void {
    const [acrossB, acrossC, downB, downC] = [b[0] - a[0], c[0] - a[0], b[1] - a[1], c[1] - a[1]];
    const area = acrossB * downC - acrossC * downB;
    // Skips triangles that face away.
    if (area >= 0) return;
    const { width, height, depth, colors } = this;
    const left = Math.max(0, Math.floor(Math.min(a[0], b[0], c[0])));
    const right = Math.min(width - 1, Math.ceil(Math.max(a[0], b[0], c[0])));
    const bottom = Math.min(height - 1, Math.ceil(Math.max(a[1], b[1], c[1])));
    for (let y = Math.max(0, Math.floor(Math.min(a[1], b[1], c[1]))); y <= bottom; y++) {
      for (let x = left; x <= right; x++) {
        const [across, down] = [x - a[0], y - a[1]];
        const second = (across * downC - acrossC * down) / area;
        const third = (acrossB * down - across * downB) / area;
        const first = 1 - second - third;
        if (first < 0 || second < 0 || third < 0) continue;
        const at = y * width + x;
        const z = a[2] * first + b[2] * second + c[2] * third;
        if (z <= depth[at]) continue;
        depth[at] = z;
        const light = a[3] * first + b[3] * second + c[3] * third;
        const column = Math.floor((a[4] * first + b[4] * second + c[4] * third) * side);
        const row = Math.floor((1 - a[5] * first - b[5] * second - c[5] * third) * side);
        const color = (Math.min(side - 1, row) * side + Math.min(side - 1, column)) * 4;
        for (let i = 0; i < 3; i++) colors[at * 4 + i] = pixels[color + i] * tint[i] * light;
        colors[at * 4 + 3] = 1;
      }
    }
  }

  /** Draws an ink outline around the figure, `line` canvas pixels wide. */
  outline(line: number): void {
    const { width, height, colors } = this;
    const reach = Math.ceil(line);
    /** For each pixel, the distance to the nearest pixel of the figure in the same row. */
    const aside = new Float32Array(width * height).fill(reach + 1);
    for (let y = 0; y < height; y++) {
      for (const [start, step] of [
        [0, 1],
        [width - 1, -1],
      ]) {
        let distance = reach + 1;
        for (let x = start; x >= 0 && x < width; x += step) {
          const at = y * width + x;
          distance = colors[at * 4 + 3] > 0 ? 0 : distance + 1;
          aside[at] = Math.min(aside[at], distance);
        }
      }
    }
    /** Sideways reach of the outline from a pixel of the figure, by the number of rows above or below that pixel. */
    const spans = Array.from({ length: reach + 1 }, (_, down) =>
      Math.sqrt(Math.max(0, line ** 2 - down ** 2)),
    );
    for (let y = 0; y < height; y++) {
      const last = Math.min(height - 1, y + reach);
      for (let x = 0; x < width; x++) {
        const at = y * width + x;
        if (colors[at * 4 + 3] > 0) continue;
        let row = Math.max(0, y - reach);
        while (row <= last && aside[row * width + x] > spans[Math.abs(row - y)]) row++;
        if (row > last) continue;
        for (let i = 0; i < 3; i++) colors[at * 4 + i] = INK[i];
        colors[at * 4 + 3] = 1;
      }
    }
  }

  /** Reduces the canvas: each pixel is the mean of a square of `points` × `points`. */
  reduced(points: number): Uint8ClampedArray {
    const width = this.width / points;
    const height = this.height / points;
    const pixels = new Uint8ClampedArray(width * height * 4);
    for (let at = 0; at < width * height; at++) {
      const sum = [0, 0, 0, 0];
      for (let point = 0; point < points * points; point++) {
        const x = (at % width) * points + (point % points);
        const y = Math.floor(at / width) * points + Math.floor(point / points);
        for (let i = 0; i < 4; i++) sum[i] += this.colors[(y * this.width + x) * 4 + i];
      }
      const covered = sum[3] || 1;
      for (let i = 0; i < 3; i++) pixels[at * 4 + i] = sum[i] / covered;
      pixels[at * 4 + 3] = (sum[3] / (points * points)) * 255;
    }
    return pixels;
  }
}
