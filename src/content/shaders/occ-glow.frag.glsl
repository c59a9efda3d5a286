#include "Scene.glsl"
uniform vec4 _GlowColor;
uniform float _GlowPower;
uniform float _GlowPowerDark;
uniform float _FlashDuan;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

// Pulsing glow around the figure that fades outwards.
void main() {
  float inside = abs(dot(normalize(v_Normal), normalize(u_CameraPos - v_Position)));
  float power = mix(_GlowPower, _GlowPowerDark, 0.5 + 0.5 * sin(u_Time / max(_FlashDuan, 0.01) * 6.28));
  color = vec4(_GlowColor.rgb, _GlowColor.a * pow(min(inside * 1.6, 1.0), power));
}
