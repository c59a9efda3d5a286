import { graphicsContext, setSpacePainter } from '../../display';
import { SpaceRenderer } from '../../scene3d';
import { FrameMeter } from '../frame/frame-meter';
import { StageManager } from './stage-manager';

/** Draws the stage, and the models that screens show. */
export const spaceRenderer = new SpaceRenderer();

/** From now on the stage shows between the 2D parts. */
export function startSpace(): void {
  const context = graphicsContext();
  if (!context) return;
  // The 2D display has drawn before: the 3D library expects uploads to be taken as they are.
  context.pixelStorei(context.UNPACK_FLIP_Y_WEBGL, false);
  context.pixelStorei(context.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false);
  spaceRenderer.start(context.canvas as HTMLCanvasElement, context);
  setSpacePainter((width, height) => {
    const { main } = StageManager;
    if (!main) return;
    spaceRenderer.draw(main.scene3D, main.camera, width, height);
    FrameMeter._cost_cul += spaceRenderer.viewCost;
  });
}
