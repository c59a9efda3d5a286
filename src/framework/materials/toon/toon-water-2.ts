import { type Camera, MeshRenderer, type Node3D, PictureGrab, type Texture } from '../../../scene3d';
import { StageManager } from '../../scenes/stage-manager';
import type { MaterialTables } from '../mat-builder';
import { TableMaterial } from '../table-material';

/** Clear water: shows what lies below, and reflects its surroundings. */
export class ToonWater2 extends TableMaterial {
  static override n = 'ToonWater2';
  static override sceneTime = true;
  static override D: MaterialTables['D'] = ['_IsFog'];
  static override T: MaterialTables['T'] = [
    ['_BumpMap', '_IsBumpMap'],
    ['_Fresnel', '_IsFresnel'],
    ['_ReflectionTex', '_IsReflectionTex'],
    ['_RefractionTex', '_IsRefractionTex'],
    ['_FoamTex', '_IsFoamTex'],
  ];
  static override V: MaterialTables['V'] = [
    // Speeds of two layers of waves, each along x and z.
    ['_WaveSpeed', [7.97, 4, -8, -3.5]],
    ['_RefrColor', [0.34, 0.85, 0.92, 1]],
    ['_EdgeColor', 1],
  ];
  static override N: MaterialTables['N'] = [
    ['_Intensity', 2],
    ['_RefrDistort', 0.44],
    ['_ReflDistort', 0.44],
    ['_EdgeRadius', 0.9],
    ['_EdgeThickness', 0.05],
    ['_EdgeWaves', 0.01],
    ['_WaveScale', 0.066],
    ['_FoamScale', 0.2],
  ];

  /** Camera whose rendered image is visible through the water; the main stage's camera if null. */
  static camera: Camera | null = null;
  declare _RefractionTex: Texture | null;

  /** Makes the water of a node show what lies behind it. */
  static actGrabPass(node: Node3D): void {
    const water = node.getComponent(MeshRenderer)?.sharedMaterial;
    const camera = ToonWater2.camera ?? StageManager.main?.camera;
    if (!camera || !(water instanceof ToonWater2)) return;
    // Draws the water after the opaque objects: in between, the camera copies its image, which the water then shows.
    water.setState({ renderQueue: 3000, blend: 0 });
    (camera.getComponent(PictureGrab) ?? camera.addComponent(PictureGrab)).setMat(water);
  }
}
