// Uses normals that are smooth across hard edges, so that the outline has no gaps there.
#define a_Normal a_Hull
#include "Figure.glsl"
uniform float u_OutlineWidth;

void main() {
  vec3 position;
  vec3 normal;
  placeVertex(position, normal);
  gl_Position = u_ViewProjection * vec4(position + normal * u_OutlineWidth, 1.0);
}
