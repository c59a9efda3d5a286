#include "Scene.glsl"
// Functions that the toon shaders share.

// Amount of direct light: 0 in the shade, 1 in the light. `sharpness` is the width of the edge between them.
float shadeStep(vec3 normal, vec3 light, float sharpness, float offset) {
  float facing = dot(normal, light) * 0.5 + 0.5;
  return smoothstep(0.5 - sharpness * 0.5, 0.5 + sharpness * 0.5, facing + offset);
}

// Ambient light. It is stronger from above, so that surfaces in the shade still show their form.
vec3 lightAround(vec3 normal) {
  return u_AmbientColor * (0.52 + 0.1 * normal.y);
}

float highLight(vec3 normal, vec3 light, vec3 view, float offset) {
  return smoothstep(0.9, 0.95, dot(normal, normalize(light + view)) + offset);
}

// UV position of a direction in a matcap texture, whichever way the camera looks.
vec2 spherePoint(vec3 normal, vec3 view) {
  vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), view));
  vec3 up = cross(view, right);
  return vec2(dot(normal, right), dot(normal, up)) * 0.49 + 0.5;
}

// Rim light that grows from `offset` towards the silhouette. A larger `power` fills it sooner.
float rimLight(vec3 normal, vec3 view, float offset, float power) {
  float edge = 1.0 - max(dot(normal, view), 0.0);
  return smoothstep(offset, max(offset + 0.05, 1.4 - power), edge);
}

// Adds rim light to a figure. If `power` is above 0.4, the colour also tints the rest of the figure: it replaces strong
// colours, but leaves pale ones such as faces.
vec3 wearRim(vec3 lit, vec3 base, vec3 color, float rim, float power) {
  float most = max(base.r, max(base.g, base.b));
  float least = min(base.r, min(base.g, base.b));
  float dye = smoothstep(0.4, 0.6, (most - least) / max(most, 0.01)) * clamp((power - 0.4) * 2.5, 0.0, 1.0);
  float grey = dot(lit, vec3(0.3, 0.59, 0.11));
  vec3 shade = color * (0.5 + 0.5 * grey) + 0.25 * grey;
  return mix(mix(lit, shade, dye * 0.9), color, rim);
}

// Slope of the water's surface: a sum of waves in several directions, each shorter and lower than the one before.
vec2 waveSlope(vec2 at, float time) {
  vec2 slope = vec2(0.0);
  vec2 way = vec2(0.9, 0.5);
  for (int i = 0; i < 6; i++) {
    slope += normalize(way) * cos(dot(way, at) + time);
    way = vec2(-0.4 * way.x - 1.35 * way.y, 1.35 * way.x - 0.4 * way.y);
    time *= 1.25;
  }
  return slope * 0.25;
}

// Smooth 3D noise from 0 to 1. Its cells have a size of 1.
float cloud(vec3 at) {
  vec3 cell = floor(at);
  vec3 part = at - cell;
  part = part * part * (3.0 - 2.0 * part);
  float corners[8];
  for (int i = 0; i < 8; i++) {
    vec3 corner = cell + vec3(i & 1, (i >> 1) & 1, i >> 2);
    corners[i] = fract(sin(dot(mod(corner, 64.0), vec3(12.99, 78.23, 37.72))) * 4375.85);
  }
  vec4 low = mix(vec4(corners[0], corners[2], corners[4], corners[6]), vec4(corners[1], corners[3], corners[5], corners[7]), part.x);
  vec2 middle = mix(low.xz, low.yw, part.y);
  return mix(middle.x, middle.y, part.z);
}
