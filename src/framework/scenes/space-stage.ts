import type { DisplayNode } from '../../display';
import { frame } from '../../engine';
import type { Camera, DirectionalLight, Node3D } from '../../scene3d';
import type { Placement } from '../nodes/placing';
import type { FrameworkScene } from './framework-scene';
import type { StageLook } from './stage-look';

/** What a mode wants its 3D stage to be. */
export interface StageRecord extends StageLook {
  /** Resource id of the scene, which has been borrowed before. */
  rid: number;
  /** Kept with the stage for its mode. */
  ud?: unknown;
}

/** A 3D scene on show, with its camera and light. */
export class SpaceStage {
  constructor(
    readonly scene3D: FrameworkScene,
    readonly camera: Camera,
    /** Directional light. */
    readonly dl: DirectionalLight,
    /** The 2D scene that shows it: when that one goes, the picture stands still until the next build. */
    readonly parent: DisplayNode | null,
    readonly ud?: unknown,
  ) {}

  add(node: Node3D, values?: Placement): void {
    this.scene3D.addNode(node, values);
  }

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
