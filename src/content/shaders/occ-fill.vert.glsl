// Uses normals that are smooth across hard edges, so that the outline has no gaps there.
#define a_Normal a_Hull
#include "Figure.glsl"
uniform vec3 u_CameraPos;
uniform float _OccOutlineWidth;

void main() {
  vec3 position;
  vec3 normal;
  placeVertex(position, normal);
  position += normal * _OccOutlineWidth * distance(position, u_CameraPos) * 0.25;
  gl_Position = u_ViewProjection * vec4(position, 1.0);
}
