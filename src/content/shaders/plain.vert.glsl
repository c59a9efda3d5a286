#include "Figure.glsl"
out vec2 v_Uv;
out vec3 v_Position;
out vec3 v_Normal;

void main() {
  placeVertex(v_Position, v_Normal);
  v_Uv = a_Uv;
}
