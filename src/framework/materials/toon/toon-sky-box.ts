import { ShaderSources } from '../../shaders/shader-sources';
import { type MaterialTables, type PassSpec, RenderMode } from '../mat-builder';
import { TableMaterial } from '../table-material';

/** Sky that can rotate, with a band of fog at the horizon. */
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
    // Degrees per second.
    ['_RotationSpeed', 1],
    ['_FogPosition', 0],
    ['_FogIntensity', 1],
    ['_FogHeight', 1],
    ['_FogSmoothness', 0.1],
    ['_FogFill', 0.5],
  ];

  constructor() {
    super();
    // Drawn first. The sky has the maximum depth, so the depth test has to be "less or equal" (515).
    this.setState({ renderQueue: 1000, depthTest: 515 });
  }

  static override passes(): PassSpec[] {
    const [vs, fs] = ShaderSources._dicts(this.n);
    return [{ vs, fs, state: true, cull: 0, ZWrite: 0 }];
  }
}
