import type { UniformMap } from '../shader';

export const SCENE_UNIFORMS: UniformMap = {
  u_AmbientColor: 'scene',
  u_LightDirection: 'scene',
  u_LightColor: 'scene',
  u_FogColor: 'scene',
  u_FogRange: 'scene',
  u_Time: 'scene',
};

/** "Scene.glsl", for fragment programs: light and fog of the scene. */
export const SCENE_INCLUDE = /* glsl */ `
uniform vec3 u_AmbientColor;
// Towards the light.
uniform vec3 u_LightDirection;
uniform vec3 u_LightColor;
uniform vec3 u_FogColor;
// Distance at which fog starts, one over the length to full fog (0 without fog); or its density, below 0 for the square.
uniform vec3 u_FogRange;
uniform vec3 u_CameraPos;
uniform float u_Time;

float fogAt(vec3 position) {
  float away = distance(position, u_CameraPos);
  float thick = away * u_FogRange.z;
  if (thick != 0.0) return 1.0 - exp(thick > 0.0 ? -thick : -thick * thick);
  return clamp((away - u_FogRange.x) * u_FogRange.y, 0.0, 1.0);
}

vec3 lightOn(vec3 normal) {
  return u_AmbientColor + u_LightColor * max(dot(normal, u_LightDirection), 0.0);
}
`;
