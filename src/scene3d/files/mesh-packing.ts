/** Bounding box: its corners with the lowest and the highest coordinates. */
export interface MeshBox {
  min: [number, number, number];
  max: [number, number, number];
}

/** Packed coordinates run from 0 at one side of the bounding box to this number at the other. */
const STEPS = 65535;

export function boxAround(places: ArrayLike<number>): MeshBox {
  const min: MeshBox['min'] = [Infinity, Infinity, Infinity];
  const max: MeshBox['max'] = [-Infinity, -Infinity, -Infinity];
  for (let i = 0; i < places.length; i++) {
    min[i % 3] = Math.min(min[i % 3], places[i]);
    max[i % 3] = Math.max(max[i % 3], places[i]);
  }
  return { min, max };
}

/** Stores positions as 16-bit steps within the bounding box: half the size of floats, without a visible difference. */
export function packPlaces(places: ArrayLike<number>, { min, max }: MeshBox): Uint16Array {
  return Uint16Array.from(places, (place, i) => {
    const size = max[i % 3] - min[i % 3];
    return size > 0 ? Math.round(((place - min[i % 3]) / size) * STEPS) : 0;
  });
}

export function unpackPlaces(shares: Uint16Array, { min, max }: MeshBox): Float32Array {
  const places = new Float32Array(shares.length);
  for (let i = 0; i < shares.length; i++) {
    const k = i % 3;
    places[i] = min[k] + ((max[k] - min[k]) * shares[i]) / STEPS;
  }
  return places;
}

/** Adds a zero after every three bytes, as the GPU needs data aligned to 4 bytes. The files leave the zeros out. */
export function fourBytesARow<T extends Int8Array | Uint8Array>(rows: T): T {
  const out = new (rows.constructor as new (length: number) => T)((rows.length / 3) * 4);
  for (let from = 0, to = 0; from < rows.length; to += 4) {
    out[to] = rows[from++];
    out[to + 1] = rows[from++];
    out[to + 2] = rows[from++];
  }
  return out;
}
