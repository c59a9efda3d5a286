#include "UG.glsl"
in vec2 v_Uv;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;
// @declare

// Far side of the glass figure, seen from inside: the water's surface below the water level, the glass wall above it.
void main() {
  vec3 normal = -normalize(v_Normal);
  vec3 wall = _ViewTexAColor.rgb * (0.8 + _ViewTexALum);
  vec3 surface = _ViewTexBackB_Color.rgb;
#if defined(_IsUseViewTex) && defined(_IsViewTexA)
  wall *= texture(_ViewTexA, viewPlace(normal, _ViewTexASpeed.xy)).rgb;
#endif
#if defined(_IsUseViewTex) && defined(_IsViewTexBackB)
  surface *= texture(_ViewTexBackB, viewPlace(normal, _ViewTexBSpeed.xy)).rgb;
#endif
  color = vec4(depthInWater() > 0.0 ? surface : wall * (0.85 + 0.15 * dot(normal, u_LightDirection)), 1.0);
}
