import { type BuiltInKind, fillKind, PlainMaterial, type Texture } from '../../../scene3d';
import { type Family, ShaderSources } from '../../shaders/shader-sources';
import { MatBuilder, type MaterialTables, type PassSpec } from '../mat-builder';

type Value = Parameters<PlainMaterial['setVector']>[1] | Texture | number | boolean | null;

/** Base of the materials whose shaders are the built-in ones with inserted code. */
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
  /** Built-in kind of material whose values this class has in addition to its own. */
  static kind: BuiltInKind = 'Lit';
  /** Built-in shader that the class extends: 0 for lit objects, 2 for trails. */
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
    // `n` is empty in this base class, which has no shader of its own.
    if (!this.n || !MatBuilder.ci(this)) return;
    MatBuilder.i(this, this.passes(), this.shadow, false, ShaderSources.gM(this.family));
  }

  /** Name of the value with this index among those that this class adds to its parent's. */
  static _kp(index: number): string | undefined {
    const { K: inherited } = Object.getPrototypeOf(this) as typeof LitMaterial;
    return this.K.filter((name) => !inherited.includes(name))[index];
  }

  /** Class whose static tables describe this material. */
  _gC(): typeof LitMaterial {
    return this.constructor as typeof LitMaterial;
  }
  /** Copies the values of this material to `target`, except for those that the class of `target` doesn't have. */
  _clt(target: LitMaterial): void {
    for (const name of this._gC().K) target.set(name, this.get(name) ?? null);
  }

  /** A value by its name; undefined for names that neither this class nor its parents define. */
  get(name: string): Value | undefined {
    return this._gC().K.includes(name) ? (this as unknown as Record<string, Value>)[name] : undefined;
  }
  set(name: string, value: Value): void {
    if (this._gC().K.includes(name)) Object.assign(this, { [name]: value });
  }
}
