import { Material } from '../../scene3d';
import { type PassFrame, ShaderSources } from '../shaders/shader-sources';
import { MatBuilder, type MaterialTables, type PassSpec, RenderMode } from './mat-builder';

/**
 * Base of the material classes that are described by static tables. Each class is built when a material file or the
 * boot data first names it.
 */
export class TableMaterial extends Material {
  /** Class name, by which material files and the boot data refer to the class. */
  static n = '';
  static D: MaterialTables['D'] = [];
  static T: MaterialTables['T'] = [];
  static V: MaterialTables['V'] = [];
  static N: MaterialTables['N'] = [];
  static look: MaterialTables['look'] = [];
  static mode = RenderMode.opaque;
  static shadow = false;
  static sceneTime = false;
  /** Vertex inputs and uniforms, if they differ from those of meshes. */
  static frame: PassFrame | undefined;

  constructor() {
    super();
    const type = new.target;
    MatBuilder.c(type, this, type.mode);
  }

  /** Passes of this class. Variants extend those of their base class. */
  static passes(): PassSpec[] {
    const [vs, fs] = ShaderSources._dicts(this.n);
    return [{ vs, fs, state: true }];
  }

  static init(): void {
    // `n` is empty in this base class, which has no shader of its own.
    if (!this.n || !MatBuilder.ci(this)) return;
    MatBuilder.i(this, this.passes(), this.shadow, this.sceneTime, this.frame);
  }
}

export type TableClass = typeof TableMaterial;
