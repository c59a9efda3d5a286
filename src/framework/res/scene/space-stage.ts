import type { DisplayNode } from '../../../display';
import { frame, type Vec3 } from '../../../engine';
import type { Camera, DirectionalLight } from '../../../scene3d';
import type { FrameworkScene } from './framework-scene';

/** What a mode wants its 3D stage to be. */
export interface StageRecord {
  /** Resource id of the scene, which has been borrowed before. */
  rid: number;
  /** On, off, or as the scene's file has it. */
  fog?: boolean;
  /** Fog colour, start and length of the way to full fog. */
  fc?: Vec3;
  fs?: number;
  fr?: number;
}

/** A 3D scene on show, with its camera and light. */
export class SpaceStage {
  constructor(
    readonly scene3D: FrameworkScene,
    readonly camera: Camera,
    /** Directional light. */
    readonly dl: DirectionalLight,
    /** The 2D scene that shows it: when that one goes, the picture stands still until the next build. */
    private readonly parent: DisplayNode | null,
  ) {}

  /** Gives the scene its frames and its place in the picture. */
  show(): void {
    this.scene3D.running = true;
    frame.addUpdate(this.update);
  }

  hide(): void {
    frame.removeUpdate(this.update);
    this.scene3D.running = false;
  }

  private readonly update = () => {
    if (this.parent?.destroyed) this.hide();
    else this.scene3D.update();
  };
}
