// Shader variants insert code at the lines that begin with an @.
#include "UG.glsl"
#include "_Emission.glsl"
#include "_Fog.glsl"
#include "_ToonLight.glsl"

uniform sampler2D _SnowTex;

uniform vec4 _CustomInverseDir;
uniform vec4 _FadeColorF;
uniform vec4 _FadeColorB;
uniform vec4 _ReflectOffset;
uniform vec4 _inverseColor;

uniform float _RimShadowScale;
uniform float _RimLightMul;
uniform float _CustomInvertLightDir;
uniform float _inverseLightSmooth;
uniform float _inverseLightOffset;
uniform float _FadeColorDirY;
uniform float _FadeColorOffset;
uniform float _FadeColorScale;
uniform float _SnowPower;

vec3 baseColor() {
  vec3 base = pictureColor();
  // Colour gradient from the feet to the head.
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
  vec3 normal = surfaceNormal();

  // @begin
  vec3 base = baseColor();
  // @base
#if defined(_IsSnow) && !defined(_IsSnowInEnd)
  base = addSnow(base, normal);
#endif

  float lit;
  vec3 result = lightUp(base, normal, view, normal + _ReflectOffset.xyz, 1.0, lit);
  if (_CustomInvertLightDir != 0.0) {
    float behind = dot(normal, normalize(_CustomInverseDir.xyz)) + _inverseLightOffset;
    result += _inverseColor.rgb * smoothstep(0.0, max(_inverseLightSmooth, 0.001), behind);
  }
  result += ownGlow(v_Uv);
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
  // Figures are always opaque: the alpha of the tint is ignored.
  color = vec4(result, 1.0);
}
