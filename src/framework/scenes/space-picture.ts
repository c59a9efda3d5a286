import { graphicsContext, setSpacePainter } from '../../display';
import { clock } from '../../engine';
import { SpaceRenderer } from '../../scene3d';
import { FrameMeter } from '../frame/frame-meter';
import { SpaceStage } from './space-stage';

/** Renderer for the 3D stages and for the 3D models on 2D screens. */
export const spaceRenderer = new SpaceRenderer();

/** Starts 3D rendering in the 2D display's canvas: the visible 3D stages are then drawn in every frame. */
export function startSpace(): void {
  const context = graphicsContext();
  if (!context) return;
  const begun = clock.wallClock();
  // The 2D display has changed these settings for texture uploads; the 3D library expects both to be off.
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
