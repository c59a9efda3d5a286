import { frame, loader, Vec3, Vec4 } from '../../src/engine';
import { Sh } from '../../src/framework';
import { Camera, ClearFlag, DirectionalLight, type Node3D, Scene3D, SpaceRenderer } from '../../src/scene3d';

/** Pictures are drawn this many times larger in each direction and then scaled down. */
const SHARP = 2;

/** Small 3D scene with the game's light, drawn by the game's renderer. Its pictures are copied into the page. */
export class Studio {
  readonly scene = new Scene3D();
  readonly camera = new Camera();
  /** Draw calls of the last picture. */
  draws = 0;
  private readonly light = new DirectionalLight();
  private readonly renderer = new SpaceRenderer();
  private readonly canvas = document.createElement('canvas');

  constructor() {
    Sh.IS();
    // Runs the engine's frames, only because the loader needs them.
    frame.start();
    const options = { alpha: false, antialias: true, stencil: true, preserveDrawingBuffer: true };
    this.renderer.start(this.canvas, this.canvas.getContext('webgl2', options) as WebGL2RenderingContext);
    const { scene, camera, light } = this;
    scene.ambientColor = new Vec3(0.7058824, 0.7058824, 0.7058824);
    light.intensity = 0.6;
    this.shine(-0.0895, -0.766, 0.6365);
    scene.addChild(light);
    scene.addChild(camera);
    camera.clearFlag = ClearFlag.Color;
    camera.clearColor = new Vec4(0.8, 0.92, 0.98, 1);
    camera.near = 0.1;
    camera.far = 300;
  }

  /** Sets the direction in which the light shines. The default is that of the Home mode's run. */
  shine(x: number, y: number, z: number): void {
    this.light.transform.lookAt(new Vec3(x, y, z), new Vec3(0, 1, 0));
  }

  look(from: Vec3, at: Vec3, fieldOfView: number): void {
    this.camera.fieldOfView = fieldOfView;
    this.camera.transform.position = from;
    this.camera.transform.lookAt(at, new Vec3(0, 1, 0));
  }

  /** Draws a picture; width and height are in page pixels. */
  picture(width: number, height: number, scene = this.scene, camera = this.camera): HTMLCanvasElement {
    const { canvas } = this;
    canvas.width = width * SHARP;
    canvas.height = height * SHARP;
    this.renderer.resetCount();
    this.renderer.draw(scene, camera, canvas.width, canvas.height);
    this.draws = this.renderer.drawCalls;
    const copy = document.createElement('canvas');
    copy.width = width;
    copy.height = height;
    const context = copy.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(canvas, 0, 0, width, height);
    return copy;
  }
}

/** Loads a node tree from a content file; null if the file is missing. */
export const loadTree = (path: string): Promise<Node3D | null> => loadFile(path);

export function loadFile<Made>(path: string): Promise<Made | null> {
  return new Promise((done) => {
    loader.load(path, (made) => done(made as Made | null));
  });
}
