// Lines with an @ are places where variants put lines of their own.
#include "UG.glsl"
#include "_Fog.glsl"

uniform sampler2D _BaseColor;
uniform sampler2D _RoughnessMap;
uniform sampler2D _NormalMap;
uniform sampler2D _AOTex;
uniform sampler2D _EmissionMap;
uniform sampler2D _Matcap;
uniform sampler2D _SnowTex;

uniform vec4 _BaseTint;
uniform vec4 _EmissionColor;
uniform vec4 _CustomInverseDir;
uniform vec4 _FadeColorF;
uniform vec4 _FadeColorB;
uniform vec4 _LightColor;
uniform vec4 _ShadowAddColor;
uniform vec4 _ReflectOffset;
uniform vec4 _IndirectColor;
uniform vec4 _HighLightColor;
uniform vec4 _MatcapColor;
uniform vec4 _inverseColor;
uniform vec4 _LightDir;

uniform float _RoughnessScale;
uniform float _NormalScale;
uniform float _AOScale;
uniform float _EmissionStrength;
uniform float _BaseCellSharpness;
uniform float _BaseCellOffset;
uniform float _HighLightShadowMask;
uniform float _HighLightOffset;
uniform float _MatcapScale;
uniform float _ReflectScale;
uniform float _MetcapShadowMask;
uniform float _RimShadowScale;
uniform float _RimLightMul;
uniform float _CustomInvertLightDir;
uniform float _inverseLightSmooth;
uniform float _inverseLightOffset;
uniform float _FadeColorDirY;
uniform float _FadeColorOffset;
uniform float _FadeColorScale;
uniform float _SnowPower;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

vec3 baseColor() {
  vec3 base = _BaseTint.rgb;
#if defined(_IsBaseColor) && !defined(_IsSingleColor)
  base *= texture(_BaseColor, v_Uv).rgb;
#endif
  // From one colour at the feet to another at the head.
  if (_FadeColorDirY != 0.0) {
    float height = clamp((v_Position.y - _FadeColorOffset) * _FadeColorScale * _FadeColorDirY, 0.0, 1.0);
    base *= mix(_FadeColorB.rgb, _FadeColorF.rgb, height);
  }
  return base;
}

vec3 addSnow(vec3 base, vec3 normal) {
  vec3 snow = vec3(1.0);
#ifdef _IsSnowTex
  snow = texture(_SnowTex, v_Uv).rgb;
#endif
  return mix(base, snow, smoothstep(1.0 - _SnowPower * 2.0, 1.0 - _SnowPower, normal.y));
}

// @declare

void main() {
#ifdef _IsOrthographic
  vec3 view = vec3(0.0, 0.0, 1.0);
#else
  vec3 view = normalize(u_CameraPos - v_Position);
#endif
  vec3 normal = normalize(v_Normal);
#ifdef _IsNormalMap
  normal = bendNormal(normal, texture(_NormalMap, v_Uv).xyz, _NormalScale, v_Position, v_Uv);
#endif

  // @begin
  vec3 base = baseColor();
  // @base
#if defined(_IsSnow) && !defined(_IsSnowInEnd)
  base = addSnow(base, normal);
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
  vec3 mirrored = texture(_Matcap, spherePoint(normal + _ReflectOffset.xyz, view) * _ReflectScale).rgb;
  result += base * mirrored * _MatcapColor.rgb * _MatcapScale * gloss * mix(1.0, lit, _MetcapShadowMask);
#endif
#ifdef _IsHighLight
  result += _HighLightColor.rgb * highLight(normal, light, view, _HighLightOffset) * gloss * mix(1.0, lit, _HighLightShadowMask);
#endif
  if (_CustomInvertLightDir != 0.0) {
    float behind = dot(normal, normalize(_CustomInverseDir.xyz)) + _inverseLightOffset;
    result += _inverseColor.rgb * smoothstep(0.0, max(_inverseLightSmooth, 0.001), behind);
  }
#ifdef _IsEmissionMap
  result += texture(_EmissionMap, v_Uv).rgb * _EmissionColor.rgb * _EmissionStrength;
#endif
#if defined(_IsSnow) && defined(_IsSnowInEnd)
  result = addSnow(result, normal);
#endif

  if (_IsUseNormalMap) {
    float rim = rimLight(normal, view, _RimOffset, _RimPower) * mix(1.0, lit, _RimShadowScale);
    result = wearRim(result, base, _RimColor.rgb, clamp(rim * _RimLightMul, 0.0, 1.0), _RimPower);
  }
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  // @end
  // The tint's alpha says nothing about the figure, which is solid.
  color = vec4(result, 1.0);
}
