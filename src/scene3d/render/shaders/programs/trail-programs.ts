import { BODY_END, HEAD_END } from './surface-programs';

/** Vertex shader of trails. Vertices are in world space or, with the define LOCAL, relative to `m_tag_pos`. */
export const TRAIL_VERTEX = /* glsl */ `
#include "Figure.glsl"
uniform vec4 m_tilingOffset;
#ifdef LOCAL
uniform vec4 m_tag_pos;
#endif
out vec2 v_Uv;
out vec3 v_Position;
out vec4 v_Color;

${HEAD_END}
void main() {
  vec3 normal;
  placeVertex(v_Position, normal);
#ifdef LOCAL
  v_Position += m_tag_pos.xyz;
  gl_Position = u_ViewProjection * vec4(v_Position, 1.0);
#endif
  v_Uv = a_Uv * m_tilingOffset.xy + m_tilingOffset.zw;
  v_Color = a_Color;
${BODY_END}
}
`;

export const TRAIL_FRAGMENT = /* glsl */ `
#include "Scene.glsl"
uniform sampler2D m_texture;
uniform vec4 m_color;
in vec2 v_Uv;
in vec3 v_Position;
in vec4 v_Color;
out vec4 color;

${HEAD_END}
void main() {
  color = texture(m_texture, v_Uv) * m_color * v_Color;
${BODY_END}
  color.rgb = mix(color.rgb, u_FogColor, fogAt(v_Position));
}
`;
