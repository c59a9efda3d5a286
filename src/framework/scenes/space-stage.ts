import type { DisplayNode, ImageNode } from '../../display';
import { frame, removeFrom } from '../../engine';
import type { Camera, DirectionalLight, Node3D } from '../../scene3d';
import type { Placement } from '../nodes/placing';
import type { FrameworkScene } from './framework-scene';
import type { StageLook } from './stage-look';
import type { StagePicture } from './stage-picture';

/** What a mode wants its 3D stage to be. */
export interface StageRecord extends StageLook {
  /** Resource id of the scene, which has been borrowed before, or address of a loaded one; a new one without both. */
  rid?: number;
  surl?: string;
  /** Higher ones are drawn over lower ones. */
  z?: number;
  /** Place of the camera. */
  ct?: Placement;
  /** Shows it in this image only, with `cms` as sharp as the screen is. */
  cm?: ImageNode;
  cms?: boolean;
  /** Neither show nor update it yet. */
  na?: boolean;
  /** Kept with the stage for its mode. */
  ud?: unknown;
}

/**
 * A 3D scene on show, with its camera and light. A slot keeps its stage: each build fills it anew. While it is empty,
 * with all three null, nobody gets it from its slot.
 */
export class SpaceStage {
  /** In the order of drawing. */
  static readonly shown: readonly SpaceStage[] = [];

  scene3D!: FrameworkScene;
  camera!: Camera;
  /** Directional light. */
  dl!: DirectionalLight;
  /** The 2D scene that shows it: when that one goes, the picture stands still until the next build. */
  parent: DisplayNode | null = null;
  ud: unknown;
  /** How strongly things mirror the sky. */
  weight = 1;
  /** In place of the screen. */
  picture: StagePicture | null = null;
  /** The scene was made for this stage and ends with it. */
  ownsScene = false;
  /** Higher ones are drawn over lower ones. */
  order = -1;
  /** Goes up with every scene that leaves: what arrives late may be meant for an earlier one. */
  build = 0;

  add(node: Node3D, values?: Placement): void {
    this.scene3D.addNode(node, values);
  }

  /** Gives the scene its frames and its place in the picture. */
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

  /** Ends what it shows and is empty from then on. */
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
