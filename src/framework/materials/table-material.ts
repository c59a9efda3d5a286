import { Material } from '../../scene3d';
import { type PassFrame, ShaderSources } from '../shaders/shader-sources';
import { MatBuilder, type MaterialTables, type PassSpec, RenderMode } from './mat-builder';

/** A class that only says in tables what it has; its file or its first use builds it. */
export class TableMaterial extends Material {
  /** Also the name under which material files and the boot list know the class. */
  static n = '';
  static D: MaterialTables['D'] = [];
  static T: MaterialTables['T'] = [];
  static V: MaterialTables['V'] = [];
  static N: MaterialTables['N'] = [];
  static look: MaterialTables['look'] = [];
  static mode = RenderMode.opaque;
  static shadow = false;
  static sceneTime = false;
  /** Vertex inputs and uniforms, where they are others than those of meshes. */
  static frame: PassFrame | undefined;

  constructor() {
    super();
    const type = new.target;
    MatBuilder.c(type, this, type.mode);
  }

  /** Of the class itself; variants put their own around those of their base. */
  static passes(): PassSpec[] {
    const [vs, fs] = ShaderSources._dicts(this.n);
    return [{ vs, fs, state: true }];
  }

  static init(): void {
    // The root has nothing to build.
    if (!this.n || !MatBuilder.ci(this)) return;
    MatBuilder.i(this, this.passes(), this.shadow, this.sceneTime, this.frame);
  }
}

export type TableClass = typeof TableMaterial;
