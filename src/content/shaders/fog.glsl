#include "Scene.glsl"

vec3 addFog(vec3 color, vec3 position) {
  return mix(color, u_FogColor, fogAt(position));
}
