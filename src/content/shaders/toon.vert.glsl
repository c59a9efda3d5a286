#include "Figure.glsl"
uniform vec4 u_TilingOffset;
out vec2 v_Uv;
out vec3 v_Position;
out vec3 v_Normal;
// @declare

void main() {
  placeVertex(v_Position, v_Normal);
  v_Uv = a_Uv * u_TilingOffset.xy + u_TilingOffset.zw;
  // @end
}
