// Uses normals that are smooth across hard edges, so that the outline has no gaps there.
#define a_Normal a_Hull
#include "Figure.glsl"
uniform vec3 u_CameraPos;
uniform float _OutlineWidth;
out vec3 v_Position;

void main() {
  vec3 normal;
  placeVertex(v_Position, normal);
  // Keeps the outline equally wide on the screen at any distance.
  v_Position += normal * _OutlineWidth * distance(v_Position, u_CameraPos) * 0.5;
  gl_Position = u_ViewProjection * vec4(v_Position, 1.0);
}
