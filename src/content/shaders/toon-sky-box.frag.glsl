#include "Scene.glsl"

uniform samplerCube _CubeTex;
uniform vec4 _Tint;
uniform float _Exposure;
uniform float _Rotation;
uniform float _RotationSpeed;
uniform float _FogPosition;
uniform float _FogIntensity;
uniform float _FogHeight;
uniform float _FogSmoothness;
uniform float _FogFill;

in vec3 v_Direction;
out vec4 color;

void main() {
  vec3 direction = normalize(v_Direction);
  float angle = radians(_Rotation);
#ifdef _IsRotation
  angle += radians(_RotationSpeed * u_Time);
#endif
  vec3 turned = vec3(mat2(cos(angle), sin(angle), -sin(angle), cos(angle)) * direction.xz, direction.y).xzy;
#ifdef _IsCubeTex
  vec3 sky = texture(_CubeTex, turned).rgb;
#else
  vec3 sky = mix(vec3(0.85, 0.95, 1.0), vec3(0.25, 0.6, 0.95), smoothstep(-0.1, 0.8, turned.y));
#endif
  sky *= _Tint.rgb * 2.0 * _Exposure;
#ifdef _IsFog
  // Fog in a belt with soft edges. Below its middle, the fog is at least _FogFill.
  float height = abs(direction.y - _FogPosition) / max(_FogHeight, 0.001);
  float belt = 1.0 - smoothstep(1.0 - _FogSmoothness * 2.0, 1.0, height);
  float fog = direction.y < _FogPosition ? max(belt, _FogFill) : belt;
  sky = mix(sky, u_FogColor, fog * _FogIntensity);
#endif
  color = vec4(sky, _Tint.a);
}
