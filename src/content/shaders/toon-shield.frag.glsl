#include "UG.glsl"

// Back side of the shield, drawn with additive blending.
uniform vec4 _ShieldColor;
uniform vec4 _RimColor;
uniform float _Thickness;
uniform float _BackAlphaMul;
uniform float _BackRimPower;
uniform float _BackRimGain;

in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

void main() {
  float slant = 1.0 - abs(dot(normalize(v_Normal), normalize(u_CameraPos - v_Position)));
  float rim = pow(slant, _BackRimPower) * _BackRimGain;
  color = vec4((_ShieldColor.rgb * _ShieldColor.a * _Thickness * 0.2 + _RimColor.rgb * rim) * _BackAlphaMul, 1.0);
}
