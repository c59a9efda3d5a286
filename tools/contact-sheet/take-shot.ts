import type { Shot } from '../../src/content/scenes/shots';
import { Quat, Vec3 } from '../../src/engine';
import type { Camera, Scene3D } from '../../src/scene3d';

/** Gives a stage's own camera the view of one of its shots, moved so far ahead along the track. */
export function takeShot(scene: Scene3D, { at, rotation, near, halfHeight }: Shot, ahead = 0): Camera {
  const camera = scene.getChildByName('Main Camera') as Camera;
  const [x, y, z, w] = rotation;
  camera.transform.position = new Vec3(at[0], at[1], at[2] + ahead);
  // Shots look along their z, cameras along their -z.
  camera.transform.rotation = new Quat(-z, w, x, -y);
  camera.near = near;
  if (halfHeight) camera.orthographicVerticalSize = halfHeight * 2;
  return camera;
}
