import type { DisplayNode, ImageNode } from '../../display';
import { frame, removeFrom } from '../../engine';
import type { Camera, DirectionalLight, Node3D } from '../../scene3d';
import type { Placement } from '../nodes/placing';
import type { FrameworkScene } from './framework-scene';
import type { StageLook } from './stage-look';
import type { StagePicture } from './stage-picture';

/** Describes the 3D stage that a game mode needs. */
export interface StageRecord extends StageLook {
  /** Resource id (`rid`) or address (`surl`) of the stage's loaded scene. Without both, a new scene is created. */
  rid?: number;
  surl?: string;
  /** Drawing order: higher stages cover lower ones. */
  z?: number;
  /** Position, rotation and scale of the camera. */
  ct?: Placement;
  /** `cm`: draws the stage into this image instead of the screen. `cms`: does that in the screen's full resolution. */
  cm?: ImageNode;
  cms?: boolean;
  /** Builds the stage without showing or updating it yet. */
  na?: boolean;
  /** Any data that the mode wants to keep with the stage. */
  ud?: unknown;
}

/**
 * Draws a 3D scene with its camera, and updates the scene in every frame. A stage is reused for the next level's scene.
 * While the stage is empty, its scene, camera and light are null.
 */
export class SpaceStage {
  /** The visible stages, in drawing order. */
  static readonly shown: readonly SpaceStage[] = [];

  scene3D!: FrameworkScene;
  camera!: Camera;
  dl!: DirectionalLight;
  /** The 2D scene to which the stage belongs. Once that scene is destroyed, the 3D scene is no longer updated. */
  parent: DisplayNode | null = null;
  ud: unknown;
  /** Intensity with which objects reflect the sky. */
  weight = 1;
  /** Image that shows the stage; null if the stage is drawn to the screen. */
  picture: StagePicture | null = null;
  /** True if the scene was made for this stage and is destroyed with it. */
  ownsScene = false;
  /** Drawing order: higher stages cover lower ones. */
  order = -1;
  /** Increased each time a 3D scene leaves the stage, to detect objects that were loaded for an earlier scene. */
  build = 0;

  add(node: Node3D, values?: Placement): void {
    this.scene3D.addNode(node, values);
  }

  /** Shows the stage: from now on, its scene is drawn and updated in every frame. */
  show(): void {
    const shown = SpaceStage.shown as SpaceStage[];
    let at = shown.length;
    while (at > 0 && shown[at - 1].order > this.order) at--;
    shown.splice(at, 0, this);
    this.scene3D.running = true;
    frame.addUpdate(this.update);
  }

  hide(): void {
    this.rest();
    this.build += 1;
    removeFrom(SpaceStage.shown as SpaceStage[], this);
    this.picture?.destroy();
    this.picture = null;
  }

  /** Hides the stage and empties it. The scene is destroyed if it was made for this stage. */
  destroy(): void {
    if (!this.scene3D) return;
    this.hide();
    if (this.ownsScene) this.scene3D.destroy();
    const empty = { scene3D: null, camera: null, dl: null, parent: null, ud: undefined, weight: 1 };
    Object.assign(this, empty);
  }

  private rest(): void {
    frame.removeUpdate(this.update);
    this.scene3D.running = false;
  }

  private readonly update = () => {
    if (this.parent?.destroyed) this.rest();
    else this.scene3D.update();
  };
}
