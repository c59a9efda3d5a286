import { Frustum, Matrix4, OrthographicCamera, PerspectiveCamera, Sphere, Vector3 } from 'three';
import type { Camera } from '../tree/camera';
import { frameUniforms } from './batches/frame-uniforms';

const perspective = new PerspectiveCamera();
const orthographic = new OrthographicCamera();
const ball = new Sphere();

/** Position, axes and frustum of the camera that is being drawn. */
export class View {
  camera: Camera | null = null;
  readonly place = new Vector3();
  readonly right = new Vector3();
  readonly up = new Vector3();
  readonly forward = new Vector3();
  private near = 0;
  private far = 0;
  private readonly world = new Matrix4();
  private readonly frustum = new Frustum();

  /** Copies a camera's values to this view and to the uniforms. Returns the matching camera of the graphics library. */
  take(camera: Camera, aspect: number): PerspectiveCamera | OrthographicCamera {
    this.camera = camera;
    camera.aspect = aspect;
    this.near = camera.near;
    this.far = camera.far;
    const lens = camera.orthographic ? this.flatLens(camera) : this.deepLens(camera);
    // The axes are normalised, so that scaled parent nodes don't distort the view.
    this.world.fromArray(camera.transform.worldMatrix.elements);
    this.world.extractBasis(this.right, this.up, this.forward);
    this.place.setFromMatrixPosition(this.world);
    this.right.normalize();
    this.up.normalize();
    this.forward.normalize();
    lens.matrixWorld.makeBasis(this.right, this.up, this.forward).setPosition(this.place);
    lens.matrixWorldInverse.copy(lens.matrixWorld).invert();
    this.forward.negate();
    const viewProjection = frameUniforms.u_ViewProjection.value;
    viewProjection.multiplyMatrices(lens.projectionMatrix, lens.matrixWorldInverse);
    frameUniforms.u_CameraPos.value.copy(this.place);
    this.frustum.setFromProjectionMatrix(viewProjection);
    return lens;
  }

  sees(x: number, y: number, z: number, radius: number): boolean {
    ball.center.set(x, y, z);
    ball.radius = radius;
    return this.frustum.intersectsSphere(ball);
  }

  /** Replaces frustum culling by comparing only z with the near and far planes, for levels along the z axis. */
  static seeByDepth(): void {
    View.prototype.sees = function (_x, _y, z, radius) {
      return z + radius > -this.near && z - radius < this.far;
    };
  }

  /** Distance of a point from the camera, measured along the view direction. */
  depth(x: number, y: number, z: number): number {
    const { place, forward } = this;
    return (x - place.x) * forward.x + (y - place.y) * forward.y + (z - place.z) * forward.z;
  }

  private deepLens(camera: Camera): PerspectiveCamera {
    perspective.fov = (Math.atan(camera.slope(camera.aspect)) * 360) / Math.PI;
    perspective.aspect = camera.aspect;
    perspective.near = camera.near;
    perspective.far = camera.far;
    perspective.updateProjectionMatrix();
    const drop = camera.drop(camera.aspect);
    if (drop !== 0) {
      perspective.projectionMatrix.elements[9] = drop;
      perspective.projectionMatrixInverse.copy(perspective.projectionMatrix).invert();
    }
    return perspective;
  }

  private flatLens(camera: Camera): OrthographicCamera {
    const half = camera.flatHalf(camera.aspect);
    orthographic.top = half;
    orthographic.bottom = -half;
    orthographic.right = half * camera.aspect;
    orthographic.left = -orthographic.right;
    orthographic.near = camera.near;
    orthographic.far = camera.far;
    orthographic.updateProjectionMatrix();
    return orthographic;
  }
}
