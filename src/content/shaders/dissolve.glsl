#include "UG.glsl"

uniform sampler2D _DissolveNoiseTex;
uniform vec4 _DissolveNoiseOffset;
uniform float _DissolveAmount;

// How much of the surface is left, 1 while it is whole; what is gone is dropped. `at` is a place on its picture.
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
