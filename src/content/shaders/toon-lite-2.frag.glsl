#include "UG.glsl"
#include "_Fog.glsl"

uniform sampler2D _BaseColor;
uniform sampler2D _RoughnessMap;
uniform sampler2D _NormalMap;
uniform sampler2D _AOTex;
uniform sampler2D _EmissionMap;
uniform sampler2D _Matcap;
uniform sampler2D _DissolveNoiseTex;

uniform vec4 _BaseTint;
uniform vec4 _LightColor;
uniform vec4 _IndirectColor;
uniform vec4 _ShadowAddColor;
uniform vec4 _HighLightColor;
uniform vec4 _MatcapColor;
uniform vec4 _EmissionColor;
uniform vec4 _LightDir;
uniform vec4 _DissolveNoiseOffset;

uniform float _NormalScale;
uniform float _AOScale;
uniform float _RoughnessScale;
uniform float _EmissionStrength;
uniform float _BaseCellSharpness;
uniform float _BaseCellOffset;
uniform float _HighLightOffset;
uniform float _HighLightPing;
uniform float _HighLightShadowMask;
uniform float _MatcapScale;
uniform float _MetcapShadowMask;
uniform float _DissolveAmount;
uniform float _DissolveEdge;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

void main() {
#ifdef _IsDissolve
  vec2 grainAt = v_Uv + _DissolveNoiseOffset.xy;
#ifdef _IsDissolveNoiseTex
  float left = texture(_DissolveNoiseTex, grainAt).r - _DissolveAmount;
#else
  float left = cloud(vec3(grainAt * 16.0, 0.0)) - _DissolveAmount;
#endif
  if (left < 0.0) discard;
#endif
  vec3 view = normalize(u_CameraPos - v_Position);
  vec3 normal = normalize(v_Normal);
#ifdef _IsNormalMap
  normal = bendNormal(normal, texture(_NormalMap, v_Uv).xyz, _NormalScale, v_Position, v_Uv);
#endif
  vec3 base = _BaseTint.rgb;
#if defined(_IsBaseColor) && !defined(_IsSingleColor)
  base *= texture(_BaseColor, v_Uv).rgb;
#endif
#ifdef _IsLightDir
  vec3 light = normalize(_LightDir.xyz);
#else
  vec3 light = u_LightDirection;
#endif
  float lit = shadeStep(normal, light, _BaseCellSharpness, _BaseCellOffset);
  vec3 shine = _IndirectColor.rgb + lightAround(normal) + _ShadowAddColor.rgb * (1.0 - lit);
#ifdef _IsLight
  shine += _LightColor.rgb * lit * (0.3 + u_LightColor);
#else
  shine += _LightColor.rgb * lit;
#endif
#ifdef _IsAOTex
  shine *= mix(1.0, texture(_AOTex, v_Uv).r, _AOScale);
#endif
  vec3 result = base * shine;
  float gloss = 1.0;
#ifdef _IsRoughnessMap
  gloss -= texture(_RoughnessMap, v_Uv).r * _RoughnessScale * 0.6;
#endif
#ifdef _IsUseWorldMatcap
  vec3 mirrored = texture(_Matcap, spherePoint(normal, view)).rgb;
  result += base * mirrored * _MatcapColor.rgb * _MatcapScale * gloss * mix(1.0, lit, _MetcapShadowMask);
#endif
#ifdef _IsHighLight
  // The spark beats while it has a rhythm.
  float beat = 0.5 + 0.5 * cos(u_Time * _HighLightPing);
  result += _HighLightColor.rgb * highLight(normal, light, view, _HighLightOffset) * gloss * beat * mix(1.0, lit, _HighLightShadowMask);
#endif
#ifdef _IsEmissionMap
  result += texture(_EmissionMap, v_Uv).rgb * _EmissionColor.rgb * _EmissionStrength;
#endif
#ifdef _IsDissolve
  // What goes next glows.
  result = mix(_EmissionColor.rgb, result, smoothstep(0.0, max(_DissolveEdge, 0.001), left));
#endif
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, 1.0);
}
