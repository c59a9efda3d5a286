import { ExternalPicture, type ImageNode } from '../../display';
import { PictureTarget } from '../../scene3d';
import { StageMetrics } from '../frame/stage-metrics';
import { spaceRenderer } from './space-picture';
import type { SpaceStage } from './space-stage';

/** Draws a 3D stage into an image of the 2D display. */
export class StagePicture {
  private readonly target: PictureTarget;
  private readonly external: ExternalPicture;

  constructor(
    private readonly node: ImageNode,
    sharp: boolean,
  ) {
    const scale = sharp ? StageMetrics.scale_br : 1;
    this.target = new PictureTarget(Math.ceil(node.width * scale), Math.ceil(node.height * scale));
    const { width, height } = this.target;
    this.external = new ExternalPicture(width, height, () => spaceRenderer.textureOf(this.target));
    node.picture = this.external.picture;
  }

  draw({ scene3D, camera }: SpaceStage): void {
    spaceRenderer.drawToTarget(scene3D, camera, this.target);
  }

  destroy(): void {
    if (!this.node.destroyed) this.node.picture = null;
    this.external.destroy();
    this.target.destroy();
  }
}
