import type { Vec4 } from '../../../engine';
import { SPRITE_SIZE, type Texture } from '../../../scene3d';
import type { MaterialTables } from '../mat-builder';
import { SpriteMaterial, spriteFrame } from './sprite-material';

const MOST_GLYPHS = 64;

// Indices into the data of a sprite.
const EXTRA = 11;
const START = 13;

/**
 * Numbers and letters in 3D space that can grow and rise. Their templates have two more fields: 10 has no effect, 11 is
 * 0 if a letter is removed after its animation.
 */
export class UnlitText extends SpriteMaterial {
  static override n = 'UnlitText';
  static override frame = spriteFrame(['_GlyphUVTable', '_GlyphAdvTable']);
  static override D: MaterialTables['D'] = ['_IsMove', '_IsScale', '_IsBillBoardY'];
  static override T: MaterialTables['T'] = [
    ['_MainTex', '_IsMainTex'],
    // Curve for the growth of the letters, as a texture from left to right, used instead of the easing function.
    ['_CurveTex', '_IsCurveTex'],
  ];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_MTEndWOffset', 0],
  ];
  // `ST` in a name stands for growing, `MT` for moving. Start and duration (`Duan`) are in seconds.
  static override N: MaterialTables['N'] = [
    ['_EdgeSharpness', 10],
    ['_CharSpacing', 0.08],
    ['_LetterSize', 1],
    ['_TowardsCamera', 0],
    ['_STType', 0],
    ['_IsSTYoYo', 0],
    ['_STYoYoR', 0.5],
    ['_STStart', 0],
    ['_STDuan', 1],
    ['_STScale', 1.5],
    ['_MTType', 0],
    ['_IsMTYoYo', 0],
    ['_MTYoYoR', 0.5],
    ['_MTStart', 0],
    ['_MTDuan', 1],
  ];
  declare _MainTex: Texture | null;
  declare _IsMove: boolean;
  declare _IsScale: boolean;
  declare _STStart: number;
  declare _STDuan: number;
  declare _MTStart: number;
  declare _MTDuan: number;

  constructor() {
    super();
    this._GlyphUVTable = [];
    this._GlyphAdvTable = [];
  }

  /** Scale and offset of each glyph in the texture, four numbers per glyph. */
  set _GlyphUVTable(table: ArrayLike<number>) {
    this.values.set('_GlyphUVTable', padded(table, MOST_GLYPHS * 4));
  }
  /** Width of each glyph, in letter heights. */
  set _GlyphAdvTable(table: ArrayLike<number>) {
    this.values.set('_GlyphAdvTable', padded(table, MOST_GLYPHS));
  }

  /** Creates a letter. `value` is its sideways distance from the middle of the text, in letter heights. */
  g(template: number, x: number, y: number, z: number, glyph: number, value = 0): number {
    const id = this.spawn(template, x, y, z);
    const [extra, repeats] = this.templates[template].slice(10);
    this.write(id).set([extra, glyph + 0.5, this.time, value, 0], EXTRA);
    if (repeats === 0) this.once.add(id);
    return id;
  }
  /** Creates a letter at each of the `places`, with template, glyph and `value` (see `g`) from `letters`. */
  gs(
    places: readonly Vec4[],
    letters: readonly (readonly [template: number, glyph: number, value?: number])[],
    ids: number[],
  ): void {
    places.forEach(({ x, y, z }, i) => {
      const [template, glyph, value] = letters[i];
      ids.push(this.g(template, x, y, z, glyph, value));
    });
  }

  /** Restarts the letter's animation. */
  play(id: number): void {
    if (this.store.isAlive(id)) this.write(id)[START] = this.time;
  }

  protected override dropEnded(): void {
    if (!this._IsScale && !this._IsMove) return;
    const growing = this._IsScale ? this._STDuan + this._STStart : 0;
    const moving = this._IsMove ? this._MTDuan + this._MTStart : 0;
    for (const id of this.once) {
      if (this.time - this.store.data[id * SPRITE_SIZE + START] >= Math.max(growing, moving)) this.rec(id);
    }
  }
}

function padded(table: ArrayLike<number>, length: number): Float32Array {
  const values = new Float32Array(length);
  values.set(Array.from(table).slice(0, length));
  return values;
}
