#include "UG.glsl"
#include "_Fog.glsl"

uniform sampler2D _GradientNoise;
uniform sampler2D _ColorNoise1;
uniform sampler2D _ColorNoise2;
uniform sampler2D _RimNoise;
uniform vec4 _BaseTint;
uniform vec4 _LightColor;
uniform vec4 _ShadowAddColor;
uniform vec4 _FadeColorF;
uniform vec4 _FadeColorB;
uniform vec4 _ColorNoise2Dark;
uniform vec4 _RefractionColorLight;
uniform vec4 _RefractionColorDark;
uniform float _BaseCellSharpness;
uniform float _BaseCellOffset;
uniform float _FadeColorOffset;
uniform float _FadeColorScale;
uniform float _Noise1Scale;
uniform float _Noise2Lighter;
uniform float _Noise2Draker;
uniform float _Noise2Scale;
uniform float _RimOffset2;
uniform float _RefractionNoiseScale;
uniform float _RefractionShadowMask;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

void main() {
  vec3 view = normalize(u_CameraPos - v_Position);
  vec3 normal = normalize(v_Normal);
  vec3 base = _BaseTint.rgb;
#ifdef _IsColorNoise1
  base *= texture(_ColorNoise1, v_Uv * _Noise1Scale).rgb;
#endif
#ifdef _IsColorNoise2
  float vein = clamp(texture(_ColorNoise2, v_Uv * _Noise2Scale).r * _Noise2Lighter - _Noise2Draker, 0.0, 1.0);
  base = mix(_ColorNoise2Dark.rgb, base, vein);
#endif
#ifdef _FadeColorDirY
  float height = (v_Position.y - _FadeColorOffset) * _FadeColorScale;
#ifdef _IsGradientNoise
  height += texture(_GradientNoise, v_Uv).r - 0.5;
#endif
  vec3 fade = mix(_FadeColorB.rgb, _FadeColorF.rgb, clamp(height, 0.0, 1.0));
#ifdef _IsGradientOverrider
  base = fade;
#else
  base *= fade;
#endif
#endif
  float lit = shadeStep(normal, u_LightDirection, _BaseCellSharpness, _BaseCellOffset);
  vec3 result = base * (lightAround(normal) + _LightColor.rgb * lit + _ShadowAddColor.rgb * (1.0 - lit));

  // Light that shines through the stone: cloudy, strongest where the stone is thin.
  float grain = cloud(v_Position * _RefractionNoiseScale + normal);
  float thin = 1.0 - abs(dot(normal, view));
  vec3 through = mix(_RefractionColorDark.rgb, _RefractionColorLight.rgb, grain);
  result += base * through * (0.3 + thin) * (0.5 + grain) * mix(1.0, lit, _RefractionShadowMask);

  float rough = 1.0;
#ifdef _IsUseRimNoise
  rough = texture(_RimNoise, v_Uv).r;
#endif
#ifdef _IsUseNormalMap2
  result = mix(result, _RefractionColorLight.rgb + base, rimLight(normal, view, _RimOffset2, 0.5) * 0.5 * rough);
#endif
  if (_IsUseNormalMap) {
    float rim = rimLight(normal, view, _RimOffset, _RimPower) * rough;
    result = wearRim(result, base, _RimColor.rgb, rim, _RimPower);
  }
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, 1.0);
}
