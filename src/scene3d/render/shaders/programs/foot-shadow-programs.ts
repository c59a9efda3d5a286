/** Vertex shader of the shadow below a figure: a round spot on the ground that fades out towards its edge. */
export const FOOT_SHADOW_VERTEX = /* glsl */ `
#include "Figure.glsl"
out vec2 v_FromMiddle;
out vec3 v_Position;

void main() {
  vec3 normal;
  placeVertex(v_Position, normal);
  v_FromMiddle = a_Position.xz;
}
`;

export const FOOT_SHADOW_FRAGMENT = /* glsl */ `
#include "Scene.glsl"
flat in vec4 v_Look0;
in vec2 v_FromMiddle;
in vec3 v_Position;
out vec4 color;

void main() {
  float inside = max(1.0 - dot(v_FromMiddle, v_FromMiddle), 0.0);
  color = vec4(mix(v_Look0.rgb, u_FogColor, fogAt(v_Position)), v_Look0.a * inside * inside);
}
`;
