#include "UG.glsl"
uniform vec4 _A_Color;
uniform vec4 _A_TilingOffset;
uniform vec4 _A_Panner;
uniform vec4 _NoiseTiling;
uniform vec4 _NoisePanner;
uniform vec4 _EdgeColor;
uniform vec4 _CoreColor;
// Grain, hold against the burning, width of the glowing edge, opacity.
uniform vec4 _Burning;
