import { throwLater, type Vec4 } from '../../../engine';
import { SPRITE_SIZE, type Texture } from '../../../scene3d';
import type { MaterialTables } from '../mat-builder';
import { SpriteMaterial, spriteFrame } from './sprite-material';

/** Callback for a sprite that has reached its target. Gets the sprite's id and the position. */
type Arrival = (id: number, x: number, y: number, z: number) => void;

const EASES = ['_IsInQuad', '_IsOutQuad', '_IsInOutQuad', '_IsInExpo', '_IsInBack'];

// Indices into the data of a sprite. Times are in seconds.
const FLIGHT_TIME = 11;
const LENGTH = 13;
const START = 14;
const FLIGHT_START = 15;

/**
 * Sprites with frame animations that can fly to a common target. Their templates have further fields: 10 is the
 * animation's code, 11 its duration, 12 the duration of a flight, in seconds.
 *
 * The code is 1000 × the number of frames per row in the texture + 10 × the number of frames + 1 for a loop, or + 0 to
 * play once and then remove the sprite.
 */
export class UnlitAnim extends SpriteMaterial {
  static override n = 'UnlitAnim';
  static override frame = spriteFrame(['_ArcH']);
  static override D: MaterialTables['D'] = ['_IsBillBoardY', '_IsMove', '_IsArcH', ...EASES];
  static override T: MaterialTables['T'] = [['_MainTex', '_IsMainTex']];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_MoveTarget', 0],
  ];
  static override N: MaterialTables['N'] = [['_Cutoff', 0.5]];
  declare _MainTex: Texture | null;
  declare _MoveTarget: Vec4;

  private readonly flying = new Map<number, Arrival | undefined>();
  /** Ids of the sprites that reach the target in this frame. */
  private readonly there: number[] = [];

  /** Easing of the flights, as an index into `EASES`; -1 for linear. */
  get _Tween(): number {
    return EASES.findIndex((name) => this.hasDefine(name));
  }
  set _Tween(index: number) {
    EASES.forEach((name, i) => {
      this.setDefine(name, i === index);
    });
  }

  /** Height of the arc in which the sprites fly. */
  get _ArcH(): number {
    return this.values.getNumber('_ArcH') ?? 0;
  }
  set _ArcH(height: number) {
    this.setNumber('_ArcH', height);
    this.setDefine('_IsArcH', height !== 0);
  }

  g(template: number, x: number, y: number, z: number): number {
    const id = this.spawn(template, x, y, z);
    const [code, length, flight] = this.templates[template].slice(10);
    this.write(id).set([flight, code, length, this.time, 0], FLIGHT_TIME);
    if (code % 10 === 0) this.once.add(id);
    return id;
  }
  /** Creates a sprite at each position; `w` is the index of its template. */
  gs(places: readonly Vec4[], ids: number[]): void {
    for (const { x, y, z, w } of places) ids.push(this.g(w, x, y, z));
  }

  /** Restarts the sprite's animation. */
  play(id: number): void {
    if (this.store.isAlive(id)) this.write(id)[START] = this.time;
  }

  /** Moves a sprite to `_MoveTarget` and removes it there. `duration` is in ms; if missing, the template's applies. */
  playMove(id: number, duration?: number, arrived?: Arrival): void {
    if (!this.store.isAlive(id)) return;
    const values = this.write(id);
    // A start time of 0 would mean that the sprite doesn't fly.
    values[FLIGHT_START] = this.time || 1e-6;
    if (duration !== undefined) values[FLIGHT_TIME] = duration * 0.001;
    this.flying.set(id, arrived);
  }

  override rec(id: number): void {
    this.flying.delete(id);
    super.rec(id);
  }

  protected override dropEnded(): void {
    for (const id of this.once) if (this.isOver(id, START, LENGTH)) this.rec(id);
    const { there } = this;
    there.length = 0;
    for (const id of this.flying.keys()) if (this.isOver(id, FLIGHT_START, FLIGHT_TIME)) there.push(id);
    // Callbacks may create and remove sprites, so each sprite is checked again.
    for (const id of there) {
      if (this.flying.has(id) && this.isOver(id, FLIGHT_START, FLIGHT_TIME)) this.arrive(id);
    }
  }

  /** Ends a flight. Removes the sprite before its callback runs, since the callback may throw an error. */
  private arrive(id: number): void {
    const arrived = this.flying.get(id);
    const { x, y, z } = this._MoveTarget;
    this.rec(id);
    try {
      arrived?.(id, x, y, z);
    } catch (error) {
      throwLater(error);
    }
  }

  private isOver(id: number, start: number, length: number): boolean {
    const at = id * SPRITE_SIZE;
    const { data } = this.store;
    return this.time - data[at + start] >= data[at + length];
  }
}
