import { graphicsContext } from '../../../display';
import { nodeSteps } from '../../../scene3d';
import { ResourceRegistry } from '../../resources/resource-registry';

/** Allows HDR cameras only on iOS and on devices that can render to half-float textures. */
export function installColorDepthRule(): void {
  nodeSteps.acceptsHDR = () => ResourceRegistry.ios || drawsHalfFloats();
}

function drawsHalfFloats(): boolean {
  const context = graphicsContext();
  return !!(
    context?.getExtension('EXT_color_buffer_half_float') ?? context?.getExtension('EXT_color_buffer_float')
  );
}
