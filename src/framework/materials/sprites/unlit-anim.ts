import { throwLater, type Vec4 } from '../../../engine';
import { SPRITE_SIZE, type Texture } from '../../../scene3d';
import type { MaterialTables } from '../mat-builder';
import { SpriteMaterial, spriteFrame } from './sprite-material';

/** Hears that a sprite has arrived, and where. */
type Arrival = (id: number, x: number, y: number, z: number) => void;

const EASES = ['_IsInQuad', '_IsOutQuad', '_IsInOutQuad', '_IsInExpo', '_IsInBack'];

// Places among a sprite's numbers. Times are seconds.
const FLIGHT_TIME = 11;
const LENGTH = 13;
const START = 14;
const FLIGHT_START = 15;

/**
 * Animated pictures that can fly to a common target. Templates go on with the animation: its code (10), its length in
 * seconds (11) and the usual length of a flight (12). The code's last digit 0 plays once and lets the picture go then;
 * its tens are the number of pictures, its thousands how many of them stand in a row.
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
  /** Those that arrive in this frame. */
  private readonly there: number[] = [];

  /** Which way of easing the flights have, by its place; -1 for an even one. */
  get _Tween(): number {
    return EASES.findIndex((name) => this.hasDefine(name));
  }
  set _Tween(index: number) {
    EASES.forEach((name, i) => {
      this.setDefine(name, i === index);
    });
  }

  /** Height of the flights' arc. */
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
  /** Each place has its template as fourth number. */
  gs(places: readonly Vec4[], ids: number[]): void {
    for (const { x, y, z, w } of places) ids.push(this.g(w, x, y, z));
  }

  /** Its animation begins anew. */
  play(id: number): void {
    if (this.store.isAlive(id)) this.write(id)[START] = this.time;
  }

  /** Flies to the target and is gone then. Without a length in ms the template's holds. */
  playMove(id: number, duration?: number, arrived?: Arrival): void {
    if (!this.store.isAlive(id)) return;
    const values = this.write(id);
    // 0 means that it doesn't fly.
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
    // Who hears of an arrival may spawn, and take others away.
    for (const id of there) {
      if (this.flying.has(id) && this.isOver(id, FLIGHT_START, FLIGHT_TIME)) this.arrive(id);
    }
  }

  /** The sprite is gone before anybody hears of it: an error there must not bring it back. */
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
