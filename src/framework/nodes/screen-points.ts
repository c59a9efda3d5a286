import { stage } from '../../display';
import { degToRad, type Matrix4, Vec3, type Xy, type Xyz } from '../../engine';
import type { Camera } from '../../scene3d';
import { inverseTransformDirection, transformDirection } from './spaces';

const seen = new Vec3();

/** Half the height of the visible area at a distance from the camera. */
function halfHeight(camera: Camera, distance: number): number {
  const aspect = aspectOf(camera);
  return camera.orthographic ? camera.flatHalf(aspect) : camera.slope(aspect) * distance;
}

/** Aspect ratio of the camera's viewport, from the stage: right even before the first frame is drawn. */
function aspectOf({ viewport }: Camera): number {
  return (stage.width * viewport.z) / (stage.height * viewport.w);
}

/** Converts a world position to stage coordinates, y down. `out.z` is z in camera space, negative in front. */
export function worldToStage(camera: Camera, world: Vec3, out: Vec3): void {
  Vec3.subtract(world, camera.transform.position, seen);
  inverseTransformDirection(camera.transform, seen, seen);
  const half = halfHeight(camera, -seen.z);
  const { viewport } = camera;
  out.x = (viewport.x + (viewport.z * (1 + seen.x / (half * aspectOf(camera)))) / 2) * stage.width;
  out.y =
    (viewport.y + (viewport.w * (1 - seen.y / half + camera.drop(aspectOf(camera)))) / 2) * stage.height;
  out.z = seen.z;
}

/** Projects a point with a matrix, then applies scale and offset. */
export function projectPoint(
  { elements: e }: Matrix4,
  { x, y, z }: Xyz,
  out: Xy,
  scaleX: number,
  scaleY: number,
  offsetX: number,
  offsetY: number,
): void {
  const w = e[3] * x + e[7] * y + e[11] * z + e[15];
  out.x = ((e[0] * x + e[4] * y + e[8] * z + e[12]) / w) * scaleX + offsetX;
  out.y = ((e[1] * x + e[5] * y + e[9] * z + e[13]) / w) * scaleY + offsetY;
}

/** World position of a point seen at (`at.x`, `at.y`) on the stage, at the distance `at.z` from the camera. */
export function stageToWorld(camera: Camera, at: Vec3, out: Vec3): Vec3 {
  const half = halfHeight(camera, at.z);
  const { viewport } = camera;
  const x = ((at.x / stage.width - viewport.x) / viewport.z) * 2 - 1;
  const y = 1 - ((at.y / stage.height - viewport.y) / viewport.w) * 2 + camera.drop(aspectOf(camera));
  seen.setValue(x * half * aspectOf(camera), y * half, -at.z);
  transformDirection(camera.transform, seen, seen);
  Vec3.add(seen, camera.transform.position, out);
  return out;
}

// The following functions are for orthographic cameras that look along +z, with or without a tilt about the x axis.

export function worldToStageFlat(world: Vec3, out: Xy, camera: Camera): void {
  const { position, rotationEuler } = camera.transform;
  const size = 2 * camera.flatHalf(aspectOf(camera));
  const tilt = -rotationEuler.x * degToRad;
  const up =
    tilt === 0
      ? world.y - position.y
      : (world.z - position.z - (position.y - world.y) / Math.tan(tilt)) * Math.sin(tilt);
  out.x = (0.5 - (world.x - position.x) / ((size * stage.width) / stage.height)) * stage.width;
  out.y = (0.5 - up / size) * stage.height;
}

/** Converts a stage position to the world, on the plane y = `plane` for a tilted camera, otherwise z = `plane`. */
export function stageToWorldFlat(at: Xy, out: Vec3, plane: number, camera: Camera): void {
  const { position, rotationEuler } = camera.transform;
  const size = 2 * camera.flatHalf(aspectOf(camera));
  const tilt = -rotationEuler.x * degToRad;
  const x = position.x + (0.5 - at.x / stage.width) * ((size * stage.width) / stage.height);
  const up = (0.5 - at.y / stage.height) * size;
  if (tilt === 0) out.setValue(x, position.y + up, plane);
  else out.setValue(x, plane, position.z + (position.y - plane) / Math.tan(tilt) + up / Math.sin(tilt));
}
