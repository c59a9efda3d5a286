import { DirectionalLight } from '../tree/directional-light';
import type { Scene3D } from '../tree/scene';
import { frameUniforms } from './batches/frame-uniforms';

/** Copies fog, time and light to the uniforms. The light is the last active one among the scene's direct children. */
export function takeScene(scene: Scene3D): void {
  const { u_AmbientColor, u_LightColor, u_FogColor, u_FogRange, u_Time } = frameUniforms;
  u_AmbientColor.value.copy(scene.ambientColor);
  u_FogColor.value.copy(scene.fogColor);
  const { fog, fogCurve, fogDensity, fogStart, fogRange } = scene;
  u_FogRange.value.set(
    fogStart,
    fog ? 1 / Math.max(fogRange, 0.001) : 0,
    fog && fogCurve > 1 ? fogDensity * (fogCurve === 2 ? 1 : -1) : 0,
  );
  u_Time.value = scene.time;
  u_LightColor.value.set(0, 0, 0);
  for (const node of scene.children) {
    if (node instanceof DirectionalLight && node.activeInScene) takeLight(node);
  }
}

function takeLight(light: DirectionalLight): void {
  const { u_LightDirection, u_LightColor } = frameUniforms;
  u_LightColor.value.copy(light.color).multiplyScalar(light.intensity);
  // The light shines along its -z axis, so +z points towards its source.
  const m = light.transform.worldMatrix.elements;
  u_LightDirection.value.set(m[8], m[9], m[10]).normalize();
}
