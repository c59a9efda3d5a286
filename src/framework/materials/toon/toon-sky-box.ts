import { ShaderSources } from '../../shaders/shader-sources';
import { type MaterialTables, type PassSpec, RenderMode } from '../mat-builder';
import { TableMaterial } from '../table-material';

/** A sky that can turn, with a belt of fog at the horizon. */
export class ToonSkyBox extends TableMaterial {
  static override n = 'ToonSkyBox';
  static override mode = RenderMode.transparent;
  static override sceneTime = true;
  static override D: MaterialTables['D'] = ['_IsRotation', '_IsFog'];
  static override T: MaterialTables['T'] = [['_CubeTex', '_IsCubeTex']];
  static override V: MaterialTables['V'] = [['_Tint', [0.5, 0.5, 0.5, 1]]];
  static override N: MaterialTables['N'] = [
    ['_Exposure', 1],
    ['_Rotation', 0],
    // Degrees in a second.
    ['_RotationSpeed', 1],
    ['_FogPosition', 0],
    ['_FogIntensity', 1],
    ['_FogHeight', 1],
    ['_FogSmoothness', 0.1],
    ['_FogFill', 0.5],
  ];

  constructor() {
    super();
    // Behind everything, where nothing is nearer than the end of the view.
    this.setState({ renderQueue: 1000, depthTest: 515 });
  }

  static override passes(): PassSpec[] {
    const [vs, fs] = ShaderSources._dicts(this.n);
    return [{ vs, fs, state: true, cull: 0, ZWrite: 0 }];
  }
}
