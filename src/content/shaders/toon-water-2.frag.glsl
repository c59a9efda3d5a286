#include "UG.glsl"
#include "_Fog.glsl"

uniform vec2 u_ScreenSize;
uniform sampler2D _BumpMap;
uniform sampler2D _Fresnel;
uniform sampler2D _ReflectionTex;
uniform sampler2D _RefractionTex;
uniform sampler2D _FoamTex;
uniform vec4 _WaveSpeed;
uniform vec4 _RefrColor;
uniform vec4 _EdgeColor;
uniform float _Intensity;
uniform float _RefrDistort;
uniform float _ReflDistort;
uniform float _EdgeRadius;
uniform float _EdgeThickness;
uniform float _WaveScale;
uniform float _FoamScale;
uniform float _EdgeWaves;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

vec2 slopeAt(vec2 at) {
  vec4 way = _WaveSpeed * u_Time * 0.02;
#ifdef _IsBumpMap
  return texture(_BumpMap, at + way.xy * _WaveScale).xy + texture(_BumpMap, at * 0.7 + way.zw * _WaveScale).xy - 1.0;
#else
  return waveSlope(at * 60.0 + way.xy * 4.0, u_Time) * 0.6;
#endif
}

void main() {
  vec3 view = normalize(u_CameraPos - v_Position);
  vec2 slope = slopeAt(v_Position.xz * _WaveScale);
  vec3 normal = normalize(normalize(v_Normal) + vec3(slope.x, 0.0, slope.y) * 0.4);
  vec2 screen = gl_FragCoord.xy / u_ScreenSize;

  // Refraction: what is below the water, distorted by the waves.
  vec3 below = _RefrColor.rgb;
#ifdef _IsRefractionTex
  below *= texture(_RefractionTex, clamp(screen + slope * _RefrDistort * 0.1, 0.0, 1.0)).rgb;
#endif
  vec3 above = mix(u_FogColor, vec3(1.0), 0.6);
#ifdef _IsReflectionTex
  above = texture(_ReflectionTex, vec2(screen.x, 1.0 - screen.y) + slope * _ReflDistort * 0.1).rgb;
#endif
  float facing = max(dot(normal, view), 0.0);
  float mirrored = pow(1.0 - facing, 4.0);
#ifdef _IsFresnel
  mirrored = texture(_Fresnel, vec2(facing, 0.5)).r;
#endif
  vec3 result = mix(below, above, mirrored);
  result += smoothstep(0.993, 0.998, dot(normal, normalize(u_LightDirection + view))) * _Intensity * 0.4;

  // Line along the shore. It is a circle in UV space, for round ponds.
  float fromMiddle = length(v_Uv - 0.5) * 2.0 + slope.x * _EdgeWaves * 4.0;
  float shore = smoothstep(_EdgeThickness, 0.0, abs(fromMiddle - _EdgeRadius));
#ifdef _IsFoamTex
  shore = max(shore, texture(_FoamTex, v_Uv + slope * 0.05).r * _FoamScale);
#endif
  result = mix(result, _EdgeColor.rgb, shore * _EdgeColor.a);
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, 1.0);
}
