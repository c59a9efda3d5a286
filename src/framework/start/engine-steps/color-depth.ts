import { graphicsContext } from '../../../display';
import { nodeSteps } from '../../../scene3d';
import { ResourceRegistry } from '../../resources/resource-registry';

/** Cameras get finer colours only on devices that can draw into half-float pictures. */
export function installColorDepthRule(): void {
  nodeSteps.acceptsHDR = () => ResourceRegistry.ios || drawsHalfFloats();
}

function drawsHalfFloats(): boolean {
  const context = graphicsContext();
  return !!(
    context?.getExtension('EXT_color_buffer_half_float') ?? context?.getExtension('EXT_color_buffer_float')
  );
}
