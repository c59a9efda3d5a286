import type { DrawList } from './draw-list';

/** What a scene shows. While its component is enabled in an active node it stands in the scene's list. */
export interface Drawable {
  /** Once for each picture: adds what the camera sees. */
  collect(list: DrawList): void;
}
