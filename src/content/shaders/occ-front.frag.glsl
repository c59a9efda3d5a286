#include "Scene.glsl"
uniform vec4 _FlashColor;
uniform float _FlashPowerMin;
uniform float _FlashDuan;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

// Lights the figure up from its edges. It pulses with a period of _FlashDuan seconds.
void main() {
  float edge = 1.0 - abs(dot(normalize(v_Normal), normalize(u_CameraPos - v_Position)));
  float beat = 0.5 + 0.5 * sin(u_Time / max(_FlashDuan, 0.01) * 6.28);
  color = vec4(_FlashColor.rgb, _FlashColor.a * edge * mix(_FlashPowerMin, 1.0, beat));
}
