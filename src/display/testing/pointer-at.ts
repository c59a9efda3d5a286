import type { RawPointer } from '../pointers';
import { stage } from '../stage';

/** A finger (or the mouse) at a place of the stage, in stage units, as the browser reports it. */
export function pointerAt(x: number, y: number, pointerId = 1, pointerType = 'touch'): RawPointer {
  const { left, clientScale } = stage.fit;
  const place = { clientX: left + x * clientScale, clientY: y * clientScale };
  return { pointerId, pointerType, ...place, pageX: place.clientX, pageY: place.clientY };
}
