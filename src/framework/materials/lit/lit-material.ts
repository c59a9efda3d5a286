import { type BuiltInKind, fillKind, PlainMaterial, type Texture } from '../../../scene3d';
import { type Family, ShaderSources } from '../../shaders/shader-sources';
import { MatBuilder, type MaterialTables, type PassSpec } from '../mat-builder';

type Value = Parameters<PlainMaterial['setVector']>[1] | Texture | number | boolean | null;

/** What the materials share whose programs are built-in ones with lines put in. */
export class LitMaterial extends PlainMaterial {
  static n = '';
  static sN = '';
  static D: MaterialTables['D'] = [];
  static T: MaterialTables['T'] = [];
  static V: MaterialTables['V'] = [];
  static N: MaterialTables['N'] = [];
  static B: NonNullable<MaterialTables['B']> = [];
  static K: string[] = [];
  static look: MaterialTables['look'] = [];
  /** The built-in kind whose values these materials have besides their own. */
  static kind: BuiltInKind = 'Lit';
  static family: Family = 0;
  static shadow = false;

  constructor() {
    super();
    const type = new.target;
    fillKind(this, type.kind);
    MatBuilder.c(type, this);
  }

  static passes(): PassSpec[] {
    return [];
  }

  static init(): void {
    // The root has nothing to build.
    if (!this.n || !MatBuilder.ci(this)) return;
    MatBuilder.i(this, this.passes(), this.shadow, false, ShaderSources.gM(this.family));
  }

  /** Name of a value by its place among those that the class adds to its parent's. */
  static _kp(index: number): string | undefined {
    const { K: inherited } = Object.getPrototypeOf(this) as typeof LitMaterial;
    return this.K.filter((name) => !inherited.includes(name))[index];
  }

  /** The class whose tables hold for this material. */
  _gC(): typeof LitMaterial {
    return this.constructor as typeof LitMaterial;
  }
  /** Hands the values of the class and its parents to a material that may be of another class. */
  _clt(target: LitMaterial): void {
    for (const name of this._gC().K) target.set(name, this.get(name) ?? null);
  }

  /** Values of the class and its parents by name; nothing under other names. */
  get(name: string): Value | undefined {
    return this._gC().K.includes(name) ? (this as unknown as Record<string, Value>)[name] : undefined;
  }
  set(name: string, value: Value): void {
    if (this._gC().K.includes(name)) Object.assign(this, { [name]: value });
  }
}
