/** The sky box stays centred on the camera and is drawn at the far plane. */
export const SKY_VERTEX = /* glsl */ `
#include "Figure.glsl"
uniform vec3 u_CameraPos;
uniform float m_rotation;
out vec3 v_Direction;

void main() {
  float turn = radians(m_rotation);
  v_Direction = a_Position;
  v_Direction.xz *= mat2(cos(turn), -sin(turn), sin(turn), cos(turn));
  gl_Position = (u_ViewProjection * vec4(a_Position + u_CameraPos, 1.0)).xyww;
}
`;

export const SKY_FRAGMENT = /* glsl */ `
uniform samplerCube m_textureCube;
uniform vec4 m_tintColor;
uniform float m_exposure;
in vec3 v_Direction;
out vec4 color;

void main() {
  color = vec4(texture(m_textureCube, v_Direction).rgb * 2.0 * m_tintColor.rgb * m_exposure, 1.0);
}
`;
