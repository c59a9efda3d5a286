import { Matrix4, Vector2, Vector3 } from 'three';

/** Uniforms of the current scene and camera, shared by all materials and filled before each draw. */
export const frameUniforms = {
  u_AmbientColor: { value: new Vector3() },
  u_LightDirection: { value: new Vector3(0, 1, 0) },
  u_LightColor: { value: new Vector3() },
  u_FogColor: { value: new Vector3() },
  u_FogRange: { value: new Vector3() },
  u_Time: { value: 0 },
  u_ViewProjection: { value: new Matrix4() },
  u_CameraPos: { value: new Vector3() },
  /** Size in pixels of the canvas or texture that is drawn into. */
  u_ScreenSize: { value: new Vector2() },
};
