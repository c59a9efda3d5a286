import type { DrawList } from './draw-list';

/** Component that a scene draws. It is in the scene's `drawables` while it is enabled in an active node. */
export interface Drawable {
  /** Adds what the camera sees of this component to the draw list. Called each time a camera draws the scene. */
  collect(list: DrawList): void;
}
