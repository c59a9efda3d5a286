import type { Shot } from '../../src/content/scenes/shots';
import { Quat, Vec3 } from '../../src/engine';
import type { Camera, Scene3D } from '../../src/scene3d';

/** Sets a scene's main camera like one of the scene's virtual cameras (`Shot`), moved `ahead` units along the track. */
export function takeShot(scene: Scene3D, { at, rotation, near, halfHeight }: Shot, ahead = 0): Camera {
  const camera = scene.getChildByName('Main Camera') as Camera;
  const [x, y, z, w] = rotation;
  camera.transform.position = new Vec3(at[0], at[1], at[2] + ahead);
  // A `Shot` looks along its +z axis, a camera along its -z axis.
  camera.transform.rotation = new Quat(-z, w, x, -y);
  camera.near = near;
  if (halfHeight) camera.orthographicVerticalSize = halfHeight * 2;
  return camera;
}
