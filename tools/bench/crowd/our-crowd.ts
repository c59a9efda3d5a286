import { Vec3 } from '../../../src/engine';
import {
  Camera,
  ClearFlag,
  DirectionalLight,
  type Node3D,
  Scene3D,
  SpaceRenderer,
} from '../../../src/scene3d';
import { type Crowd, placeInRows } from './crowd';

const place = new Vec3();

/** The crowd drawn by the game's own 3D renderer. */
export class OurCrowd implements Crowd {
  private readonly scene = new Scene3D();
  private readonly camera = new Camera();
  private readonly renderer = new SpaceRenderer();
  private readonly soldiers: Node3D[] = [];

  constructor(private readonly canvas: HTMLCanvasElement) {
    const context = canvas.getContext('webgl2', { antialias: true, stencil: true });
    this.renderer.start(canvas, context as WebGL2RenderingContext);
    const { scene, camera } = this;
    camera.clearFlag = ClearFlag.Color;
    camera.transform.position = new Vec3(0, 12, -14);
    camera.transform.lookAt(new Vec3(0, 0, 8), new Vec3(0, 1, 0));
    scene.addChild(camera);
    scene.addChild(new DirectionalLight());
  }

  fill(model: Node3D, count: number): void {
    for (let i = 0; i < count; i++) {
      const soldier = model.clone();
      this.scene.addChild(soldier);
      this.soldiers.push(soldier);
    }
  }

  get drawCalls(): number {
    return this.renderer.drawCalls;
  }

  step(seconds: number, time: number): void {
    this.soldiers.forEach((soldier, i) => {
      placeInRows(i, time, place);
      soldier.transform.localPosition = place;
    });
    this.scene.runAnimators(seconds);
    this.renderer.resetCount();
    this.renderer.draw(this.scene, this.camera, this.canvas.width, this.canvas.height);
  }
}
