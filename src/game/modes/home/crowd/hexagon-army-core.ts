import { Vec3 } from '../../../../engine';

const ROUNDS = 15;
const CORNERS = 6;

/** Places of a crowd: a hexagon of rings around the first one, in the crowd's own space. */
export class HexagonArmyCore {
  readonly RoundMax = ROUNDS;
  readonly pos_list: readonly Vec3[];
  /** First place of each ring. */
  readonly round_index_list: readonly number[];

  /** Distance between neighbours. */
  constructor(readonly cell_radius: number) {
    const rings = Array.from({ length: ROUNDS }, (_, i) => ringPlaces(i + 1, cell_radius));
    this.pos_list = [new Vec3(0, 0, 0), ...rings.flat()];
    this.round_index_list = [0, ...rings.map((_, i) => 1 + 3 * i * (i + 1))];
  }

  getCellCount(): number {
    return this.pos_list.length;
  }

  /** Counts a place that starts a ring to the ring before: a few places more do not widen the crowd at once. */
  getRoundByCellIndex(index: number): number {
    const ring = this.round_index_list.findIndex((first) => index <= first);
    return ring < 0 ? ROUNDS : ring;
  }
}

/** Corner by corner, the first one straight ahead, each followed by the places on the way to the next. */
function ringPlaces(ring: number, radius: number): Vec3[] {
  const places: Vec3[] = [];
  for (let i = 0; i < CORNERS; i++) {
    const [from, to] = [corner(i), corner(i + 1)];
    for (let step = 0; step < ring; step++) {
      const place = new Vec3();
      Vec3.lerp(from, to, step / ring, place);
      Vec3.scale(place, ring * radius, place);
      places.push(place);
    }
  }
  return places;
}

function corner(i: number): Vec3 {
  const angle = (i * Math.PI) / 3;
  return new Vec3(Math.sin(angle), 0, Math.cos(angle));
}
