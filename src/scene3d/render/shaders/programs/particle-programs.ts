/** Vertex shader of particles. `a_Look0` is a particle's colour, `a_Look1` the scale and offset of its sprite frame. */
export const PARTICLE_VERTEX = /* glsl */ `
#include "Figure.glsl"
uniform vec4 m_tilingOffset;
out vec2 v_Uv;
out vec3 v_Position;

void main() {
  vec3 normal;
  placeVertex(v_Position, normal);
  v_Uv = (a_Uv * a_Look1.xy + a_Look1.zw) * m_tilingOffset.xy + m_tilingOffset.zw;
}
`;

/** Fragment shader of particles. Doubles the colour, so that a tint of 50% grey leaves the texture unchanged. */
export const PARTICLE_FRAGMENT = /* glsl */ `
#include "Scene.glsl"
uniform sampler2D m_texture;
uniform vec4 m_color;
flat in vec4 v_Look0;
in vec2 v_Uv;
in vec3 v_Position;
out vec4 color;

void main() {
  color = texture(m_texture, v_Uv) * v_Look0 * 2.0 * m_color;
#ifdef ADDTIVEFOG
  color.rgb *= 1.0 - fogAt(v_Position);
#else
  color.rgb = mix(color.rgb, u_FogColor, fogAt(v_Position));
#endif
}
`;
