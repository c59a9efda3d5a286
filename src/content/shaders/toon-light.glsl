// Cartoon lighting for materials with textures. "UG.glsl" must be included first.

uniform sampler2D _BaseColor;
uniform sampler2D _RoughnessMap;
uniform sampler2D _NormalMap;
uniform sampler2D _AOTex;
uniform sampler2D _Matcap;

uniform vec4 _BaseTint;
uniform vec4 _LightColor;
uniform vec4 _ShadowAddColor;
uniform vec4 _IndirectColor;
uniform vec4 _HighLightColor;
uniform vec4 _MatcapColor;
uniform vec4 _LightDir;

uniform float _RoughnessScale;
uniform float _NormalScale;
uniform float _AOScale;
uniform float _BaseCellSharpness;
uniform float _BaseCellOffset;
uniform float _HighLightShadowMask;
uniform float _HighLightOffset;
uniform float _MatcapScale;
uniform float _ReflectScale;
uniform float _MetcapShadowMask;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

vec3 pictureColor() {
  vec3 base = _BaseTint.rgb;
#if defined(_IsBaseColor) && !defined(_IsSingleColor)
  base *= texture(_BaseColor, v_Uv).rgb;
#endif
  return base;
}

vec3 surfaceNormal() {
  vec3 normal = normalize(v_Normal);
#ifdef _IsNormalMap
  normal = bendNormal(normal, texture(_NormalMap, v_Uv).xyz, _NormalScale, v_Position, v_Uv);
#endif
  return normal;
}

// Returns the lit colour of the surface. `mirrored` is the direction to look up in the matcap texture, `spark` the
// strength of the highlight. `lit` receives the amount of direct light.
vec3 lightUp(vec3 base, vec3 normal, vec3 view, vec3 mirrored, float spark, out float lit) {
#ifdef _IsLightDir
  vec3 light = normalize(_LightDir.xyz);
#else
  vec3 light = u_LightDirection;
#endif
  lit = shadeStep(normal, light, _BaseCellSharpness, _BaseCellOffset);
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
  vec3 sphere = texture(_Matcap, spherePoint(mirrored, view) * _ReflectScale).rgb;
  result += base * sphere * _MatcapColor.rgb * _MatcapScale * gloss * mix(1.0, lit, _MetcapShadowMask);
#endif
#ifdef _IsHighLight
  spark *= highLight(normal, light, view, _HighLightOffset) * gloss;
  result += _HighLightColor.rgb * spark * mix(1.0, lit, _HighLightShadowMask);
#endif
  return result;
}
