#include "UG.glsl"

// Front side of the shield.
uniform vec4 _ShieldColor;
uniform vec4 _RimColor;
uniform float _Thickness;
uniform float _RimPower;
uniform float _RimGain;

in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

void main() {
  float slant = 1.0 - abs(dot(normalize(v_Normal), normalize(u_CameraPos - v_Position)));
  float rim = clamp(pow(slant, _RimPower) * _RimGain, 0.0, 1.0);
  // More opaque where the line of sight passes through more of the shield.
  float alpha = _ShieldColor.a * (1.0 - exp(-_Thickness * (0.4 + slant)));
  color = vec4(mix(_ShieldColor.rgb, _RimColor.rgb, rim), clamp(alpha + rim * _RimColor.a, 0.0, 1.0));
}
