#include "UG.glsl"
#include "_Fog.glsl"

uniform sampler2D _Matcap;
uniform vec4 _BaseTint;
uniform vec4 _HighLightColor;
uniform float _NGRefractIntensity;
uniform float _NGAlphaClipValue;
uniform float _HighLightSmooth;
uniform float _HighLightPing;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

void main() {
  vec3 view = normalize(u_CameraPos - v_Position);
  vec3 normal = normalize(v_Normal);
  // Transparent in the middle; reflects the surroundings at grazing angles.
  float slant = pow(1.0 - abs(dot(normal, view)), 2.5);
  vec3 mirrored = lightAround(normal) * 1.6;
#ifdef _IsUseWorldMatcap
  mirrored = texture(_Matcap, spherePoint(normalize(normal + view * (_NGRefractIntensity - 1.0)), view)).rgb;
  slant = max(slant, dot(mirrored, vec3(0.3)) * 0.6);
#endif
  vec3 result = _BaseTint.rgb * mirrored;
  float alpha = _BaseTint.a + slant * 0.8;

  float soft = 0.02 + _HighLightSmooth;
  float spark = smoothstep(0.95 - soft, 0.95 + soft, dot(normal, normalize(u_LightDirection + view)));
  spark *= 0.5 + 0.5 * cos(u_Time * _HighLightPing);
  result = mix(result, _HighLightColor.rgb, spark);
  alpha += spark;
  if (_IsUseNormalMap) {
    float rim = rimLight(normal, view, _RimOffset, _RimPower);
    result = mix(result, _RimColor.rgb, rim);
    alpha += rim;
  }
  if (alpha < _NGAlphaClipValue) discard;
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, min(alpha, 1.0));
}
