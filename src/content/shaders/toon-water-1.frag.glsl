#include "UG.glsl"
#include "_Fog.glsl"

const vec3 WATER = vec3(0.13, 0.56, 0.78);

uniform sampler2D _BaseColor;
uniform sampler2D _NormalMap;
uniform vec4 _BGSpeed;
uniform float _WaveScale;
uniform float _RefScale;
uniform float _WaveSpeed;
uniform float _WaveHeight;

in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

vec2 slopeAt(vec2 at) {
#ifdef _IsNormalMap
  vec2 first = texture(_NormalMap, at * 0.2 + u_Time * 0.03).xy;
  return (first + texture(_NormalMap, at * 0.13 - u_Time * 0.02).xy - 1.0) * 2.0;
#else
  return waveSlope(at * 2.5, u_Time);
#endif
}

void main() {
  vec3 view = normalize(u_CameraPos - v_Position);
  vec2 slope = slopeAt(v_Position.xz * _WaveScale + vec2(u_Time * _WaveSpeed * 0.2)) * _WaveHeight;
  vec3 normal = normalize(normalize(v_Normal) + vec3(-slope.x, 0.0, -slope.y));
  vec3 base = WATER;
#ifdef _IsBaseColor
  base = texture(_BaseColor, v_Uv + _BGSpeed.xy * u_Time + slope * 0.03).rgb;
#endif
  // Reflects the sky at grazing angles. Waves that face the light sparkle.
  float mirrored = pow(1.0 - max(dot(normal, view), 0.0), 3.0) * _RefScale;
  vec3 result = mix(base * (0.75 + 0.5 * dot(normal, u_LightDirection)), mix(u_FogColor, vec3(1.0), 0.5), mirrored);
  result += smoothstep(0.991, 0.997, dot(normal, normalize(u_LightDirection + view))) * _RefScale;
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, 1.0);
}
