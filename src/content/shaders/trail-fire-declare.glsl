#include "UG.glsl"
uniform vec4 _A_Color;
uniform vec4 _A_TilingOffset;
uniform vec4 _A_Panner;
uniform vec4 _NoiseTiling;
uniform vec4 _NoisePanner;
uniform vec4 _EdgeColor;
uniform vec4 _CoreColor;
// x: scale of the noise, y: resistance to burning, z: width of the glowing edge, w: opacity.
uniform vec4 _Burning;
