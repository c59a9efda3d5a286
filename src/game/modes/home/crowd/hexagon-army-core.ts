import { Vec3 } from '../../../../engine';

const ROUNDS = 15;
const CORNERS = 6;

/** Places of a crowd's members: hexagonal rings around the first place, in the crowd's local space. */
export class HexagonArmyCore {
  readonly RoundMax = ROUNDS;
  readonly pos_list: readonly Vec3[];
  /** Index of the first place in each ring. */
  readonly round_index_list: readonly number[];

  /** `cell_radius` is the distance between neighbouring places. */
  constructor(readonly cell_radius: number) {
    const rings = Array.from({ length: ROUNDS }, (_, i) => ringPlaces(i + 1, cell_radius));
    this.pos_list = [new Vec3(0, 0, 0), ...rings.flat()];
    this.round_index_list = [0, ...rings.map((_, i) => 1 + 3 * i * (i + 1))];
  }

  getCellCount(): number {
    return this.pos_list.length;
  }

  /**
   * Width of a crowd in rings, by the index of its last member's place: 0 for one soldier, 1 for 2, 2 for 3 to 8, 3 for
   * 9 to 20, and so on.
   */
  getRoundByCellIndex(index: number): number {
    const ring = this.round_index_list.findIndex((first) => index <= first);
    return ring < 0 ? ROUNDS : ring;
  }
}

/** Lists the places of a ring in order, from the corner straight ahead. */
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
