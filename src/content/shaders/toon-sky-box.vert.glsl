#include "Figure.glsl"
uniform vec3 u_CameraPos;
out vec3 v_Direction;

void main() {
  v_Direction = a_Position;
  // Puts the sky on the far plane.
  gl_Position = (u_ViewProjection * vec4(a_Position + u_CameraPos, 1.0)).xyww;
}
