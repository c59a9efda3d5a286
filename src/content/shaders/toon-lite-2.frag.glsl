#include "UG.glsl"
#include "_Fog.glsl"
#include "_ToonLight.glsl"

uniform sampler2D _DissolveNoiseTex;

uniform vec4 _DissolveNoiseOffset;

uniform float _HighLightPing;
uniform float _DissolveAmount;
uniform float _DissolveEdge;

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
  vec3 normal = surfaceNormal();
  // The highlight beats while it has a rhythm.
  float spark = 0.5 + 0.5 * cos(u_Time * _HighLightPing);
  float lit;
  vec3 result = lightUp(pictureColor(), normal, view, normal, spark, lit) + ownGlow();
#ifdef _IsDissolve
  // What goes next glows.
  result = mix(_EmissionColor.rgb, result, smoothstep(0.0, max(_DissolveEdge, 0.001), left));
#endif
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, 1.0);
}
