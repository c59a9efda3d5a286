import type { RawPointer } from '../pointers';
import { stage } from '../stage';

/** Pointer data as from the browser, for a finger (or the mouse) at a point in stage units. */
export function pointerAt(x: number, y: number, pointerId = 1, pointerType = 'touch'): RawPointer {
  const { left, clientScale } = stage.fit;
  const place = { clientX: left + x * clientScale, clientY: y * clientScale };
  return { pointerId, pointerType, ...place, pageX: place.clientX, pageY: place.clientY };
}
