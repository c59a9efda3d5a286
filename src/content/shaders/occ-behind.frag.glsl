#include "Scene.glsl"
uniform vec4 _OccFillColor;
uniform float _OccFillDiv;
uniform float _OccFillShade;
in vec3 v_Position;
in vec3 v_Normal;
out vec4 color;

// Draws the parts of the figure that other objects hide: a single colour, slightly shaded.
void main() {
  float facing = abs(dot(normalize(v_Normal), normalize(u_CameraPos - v_Position)));
  color = vec4(_OccFillColor.rgb / _OccFillDiv * mix(1.0 - _OccFillShade * 0.5, 1.0, facing), 1.0);
}
