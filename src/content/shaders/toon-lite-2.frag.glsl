#include "UG.glsl"
#include "_Dissolve.glsl"
#include "_Emission.glsl"
#include "_Fog.glsl"
#include "_ToonLight.glsl"

uniform float _HighLightPing;
uniform float _DissolveEdge;

void main() {
  float left = partLeft(v_Uv);
  vec3 view = normalize(u_CameraPos - v_Position);
  vec3 normal = surfaceNormal();
  // The highlight pulses unless _HighLightPing is 0.
  float spark = 0.5 + 0.5 * cos(u_Time * _HighLightPing);
  float lit;
  vec3 result = lightUp(pictureColor(), normal, view, normal, spark, lit) + ownGlow(v_Uv);
#ifdef _IsDissolve
  // Parts that are about to dissolve glow.
  result = mix(_EmissionColor.rgb, result, smoothstep(0.0, max(_DissolveEdge, 0.001), left));
#endif
#ifdef _IsFog
  result = addFog(result, v_Position);
#endif
  color = vec4(result, 1.0);
}
