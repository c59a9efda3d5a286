#include "Scene.glsl"
#include "_Fog.glsl"
uniform vec4 _OutlineColor;
in vec3 v_Position;
out vec4 color;

void main() {
  color = _OutlineColor;
#ifdef _IsFog
  color.rgb = addFog(color.rgb, v_Position);
#endif
}
