/** Numbers stored for each sprite. */
export const SPRITE_SIZE = 16;
/** When the store is full, it is enlarged by this many numbers, enough for 64 sprites. */
const STEP = 1024;

/** Data of sprites by id. Ids of removed sprites are reused first. */
export class SpriteStore {
  data = new Float32Array(STEP);
  count = 0;
  private readonly alive: boolean[] = [];
  private readonly free: number[] = [];

  take(): number {
    const id = this.free.pop() ?? this.count;
    this.count++;
    this.alive[id] = true;
    if ((id + 1) * SPRITE_SIZE > this.data.length) {
      const larger = new Float32Array(this.data.length + STEP);
      larger.set(this.data);
      this.data = larger;
    }
    return id;
  }

  /** Removes a sprite. False if there is none with this id. */
  drop(id: number): boolean {
    if (!this.alive[id]) return false;
    this.alive[id] = false;
    this.free.push(id);
    this.count--;
    return true;
  }

  isAlive(id: number): boolean {
    return this.alive[id] === true;
  }

  /** Highest id in use, plus one. */
  get end(): number {
    let end = this.alive.length;
    while (end > 0 && !this.alive[end - 1]) end--;
    return end;
  }

  /** Copies the existing sprites of a range of ids to `out`, without gaps, and returns their number. */
  pack(from: number, to: number, out: Float32Array): number {
    let count = 0;
    for (let id = from; id < to; ) {
      const first = id;
      while (id < to && this.alive[id]) id++;
      out.set(this.data.subarray(first * SPRITE_SIZE, id * SPRITE_SIZE), count * SPRITE_SIZE);
      count += id - first;
      while (id < to && !this.alive[id]) id++;
    }
    return count;
  }
}
