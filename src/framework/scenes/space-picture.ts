import { graphicsContext, setSpacePainter } from '../../display';
import { clock } from '../../engine';
import { SpaceRenderer } from '../../scene3d';
import { FrameMeter } from '../frame/frame-meter';
import { SpaceStage } from './space-stage';

/** Draws the stages, and the models that screens show. */
export const spaceRenderer = new SpaceRenderer();

/** From now on the stages show between the 2D parts. */
export function startSpace(): void {
  const context = graphicsContext();
  if (!context) return;
  const begun = clock.wallClock();
  // The 2D display has drawn before: the 3D library expects uploads to be taken as they are.
  context.pixelStorei(context.UNPACK_FLIP_Y_WEBGL, false);
  context.pixelStorei(context.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false);
  spaceRenderer.start(context.canvas as HTMLCanvasElement, context);
  setSpacePainter((width, height) => {
    for (const stage of SpaceStage.shown) {
      if (stage.picture) stage.picture.draw(stage);
      else spaceRenderer.draw(stage.scene3D, stage.camera, width, height);
      FrameMeter._cost_cul += spaceRenderer.viewCost;
    }
  });
  FrameMeter.pc += clock.wallClock() - begun;
}
