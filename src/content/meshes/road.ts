import { MeshBuilder } from '../kit/shapes/mesh-builder';
import type { Shape } from '../kit/shapes/shape';
import { ROAD_PICTURE } from '../runner/pictures/road-picture';

/** Scale of the road's node in x and y. The cross-sections below are in world units and are divided by it. */
export const ROAD_WIDTH = 13.15;
/** Length of the mesh before the road's node scales it. */
const LENGTH = 0.8;

/** Half of a cross-section, from the middle outwards: distance from the middle, height, and u in the texture. */
type Section = [x: number, y: number, u: number][];

const SURFACE: Section = [
  [0, 0, 0.5],
  [5, 0, 0],
];
const SIDE: Section = [
  [5, 0, 0],
  [5.08, 0.12, 0.06],
  [5.2, 0.16, 0.2],
  [5.5, 0.16, 0.8],
  [5.62, 0.12, 0.94],
  [5.7, 0, 1],
];
const BORDER: Section = [
  [5.7, 0, 0],
  [9.1, 0, 0.8],
  [9.26, -0.05, 0.85],
  [9.32, -0.2, 0.9],
  [9.32, -1.1, 1],
];

/** Road up to the finish area: lane, striped kerbs, and borders for crowds wider than the lane. */
export function road(name: string): MeshBuilder {
  const mesh = new MeshBuilder(name);
  const add = (section: Section, field: readonly [from: number, to: number], subMesh: number) => {
    for (const side of [1, -1]) {
      const uv = ([x, y, z]: number[]): [number, number] => {
        const at = section.find(
          (point) => near(point[0], x * side * ROAD_WIDTH) && near(point[1], y * ROAD_WIDTH),
        )!;
        const across = section === SURFACE ? 0.5 + (0.5 - at[2]) * side : at[2];
        return [field[0] + (field[1] - field[0]) * across, z / LENGTH];
      };
      mesh.add(strip(section, side), { uv, crease: 50 }, subMesh);
    }
  };
  add(SURFACE, ROAD_PICTURE.way, 0);
  add(SIDE, ROAD_PICTURE.kerb, 1);
  add(BORDER, ROAD_PICTURE.border, 1);
  return mesh;
}

const near = (a: number, b: number): boolean => Math.abs(a - b) < 1e-4;

function strip(section: Section, side: number): Shape {
  const points = section.flatMap(([x, y]): Shape['points'] => [
    [(x * side) / ROAD_WIDTH, y / ROAD_WIDTH, 0],
    [(x * side) / ROAD_WIDTH, y / ROAD_WIDTH, LENGTH],
  ]);
  const faces = section.slice(1).map((_, i) => {
    const face = [2 * i, 2 * i + 1, 2 * i + 3, 2 * i + 2];
    return side > 0 ? face : face.reverse();
  });
  return { points, faces };
}
