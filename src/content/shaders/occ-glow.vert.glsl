// Uses normals that are smooth across hard edges, so that the outline has no gaps there.
#define a_Normal a_Hull
#include "Figure.glsl"
uniform vec3 u_CameraPos;
uniform float _GlowWidth;
out vec3 v_Position;
out vec3 v_Normal;

void main() {
  placeVertex(v_Position, v_Normal);
  v_Position += v_Normal * _GlowWidth * distance(v_Position, u_CameraPos) * 0.02;
  gl_Position = u_ViewProjection * vec4(v_Position, 1.0);
}
