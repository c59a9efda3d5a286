#include "UG.glsl"

uniform sampler2D _DissolveNoiseTex;
uniform vec4 _DissolveNoiseOffset;
uniform float _DissolveAmount;

// Returns how much of the surface is left at a UV position; 1 if it doesn't dissolve. Discards pixels that are gone.
float partLeft(vec2 at) {
#ifdef _IsDissolve
  vec2 grainAt = at + _DissolveNoiseOffset.xy;
#ifdef _IsDissolveNoiseTex
  float left = texture(_DissolveNoiseTex, grainAt).r - _DissolveAmount;
#else
  float left = cloud(vec3(grainAt * 16.0, 0.0)) - _DissolveAmount;
#endif
  if (left < 0.0) discard;
  return left;
#else
  return 1.0;
#endif
}
