#include "Scene.glsl"
// Steps that the toon programs share.

// The edge between light and shade, as wide as the sharpness says.
float shadeStep(vec3 normal, vec3 light, float sharpness, float offset) {
  float facing = dot(normal, light) * 0.5 + 0.5;
  return smoothstep(0.5 - sharpness * 0.5, 0.5 + sharpness * 0.5, facing + offset);
}

// Light from all around is stronger from above: it gives form to what lies in the shade.
vec3 lightAround(vec3 normal) {
  return u_AmbientColor * (0.52 + 0.1 * normal.y);
}

float highLight(vec3 normal, vec3 light, vec3 view, float offset) {
  return smoothstep(0.9, 0.95, dot(normal, normalize(light + view)) + offset);
}

// Where a picture of a lit ball shows this direction, whichever way the camera looks.
vec2 spherePoint(vec3 normal, vec3 view) {
  vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), view));
  vec3 up = cross(view, right);
  return vec2(dot(normal, right), dot(normal, up)) * 0.49 + 0.5;
}

// Grows from the offset towards the outline; a larger power fills it sooner.
float rimLight(vec3 normal, vec3 view, float offset, float power) {
  float edge = 1.0 - max(dot(normal, view), 0.0);
  return smoothstep(offset, max(offset + 0.05, 1.4 - power), edge);
}

// A figure in the light of its rim. From a power of 0.4 on the colour dyes what lies within, too: strong colours give
// way to shades of it, pale ones such as faces are left.
vec3 wearRim(vec3 lit, vec3 base, vec3 color, float rim, float power) {
  float most = max(base.r, max(base.g, base.b));
  float least = min(base.r, min(base.g, base.b));
  float dye = smoothstep(0.4, 0.6, (most - least) / max(most, 0.01)) * clamp((power - 0.4) * 2.5, 0.0, 1.0);
  float grey = dot(lit, vec3(0.3, 0.59, 0.11));
  vec3 shade = color * (0.5 + 0.5 * grey) + 0.25 * grey;
  return mix(mix(lit, shade, dye * 0.9), color, rim);
}

// Which way water leans: rows of waves in several directions, each shorter and lower than the one before.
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

// Clouds between 0 and 1 with about one change in each unit.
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
