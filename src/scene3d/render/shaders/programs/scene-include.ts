import type { UniformMap } from '../shader';

export const SCENE_UNIFORMS: UniformMap = {
  u_AmbientColor: 'scene',
  u_LightDirection: 'scene',
  u_LightColor: 'scene',
  u_FogColor: 'scene',
  u_FogRange: 'scene',
  u_Time: 'scene',
};

/** "Scene.glsl", an include for fragment shaders: the scene's light and fog. */
export const SCENE_INCLUDE = /* glsl */ `
uniform vec3 u_AmbientColor;
// Direction towards the light.
uniform vec3 u_LightDirection;
uniform vec3 u_LightColor;
uniform vec3 u_FogColor;
// x: distance at which fog starts; y: 1 / distance from there to full fog, 0 without fog;
// z: density of exponential fog, negative for exponential squared, 0 for linear fog.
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

// Turns a normal from a normal map into world space, without stored tangents.
vec3 bendNormal(vec3 normal, vec3 picture, float scale, vec3 position, vec2 uv) {
  vec3 dx = dFdx(position);
  vec3 dy = dFdy(position);
  vec2 ux = dFdx(uv);
  vec2 uy = dFdy(uv);
  vec3 acrossY = cross(dy, normal);
  vec3 acrossX = cross(normal, dx);
  vec3 tangent = acrossY * ux.x + acrossX * uy.x;
  vec3 bitangent = acrossY * ux.y + acrossX * uy.y;
  float size = max(dot(tangent, tangent), dot(bitangent, bitangent));
  if (size == 0.0) return normal;
  vec3 bent = (picture * 2.0 - 1.0) * vec3(scale, scale, 1.0);
  return normalize((tangent * bent.x + bitangent * bent.y) * inversesqrt(size) + normal * bent.z);
}
`;
