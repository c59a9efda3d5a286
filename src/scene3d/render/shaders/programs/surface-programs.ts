/**
 * Marker lines at which the framework splits the built-in shaders to build new ones: `HEAD_END` in front of `main`,
 * `BODY_END` inside it, where the position (vertex shader) or the colour without fog (fragment shader) is complete.
 */
export const HEAD_END = '// End of the declarations';
export const BODY_END = '// End of the body';

/** Vertex shader for meshes with one texture. */
export const SURFACE_VERTEX = /* glsl */ `
#include "Figure.glsl"
uniform vec4 m_tilingOffset;
out vec2 v_Uv;
out vec3 v_Position;
out vec3 v_Normal;
#ifdef COLOR
out vec4 v_Color;
#endif

${HEAD_END}
void main() {
#ifdef COLOR
  v_Color = a_Color;
#endif
  placeVertex(v_Position, v_Normal);
  v_Uv = a_Uv * m_tilingOffset.xy + m_tilingOffset.zw;
${BODY_END}
}
`;

/** Colour of a surface before lighting: texture, tint and vertex colour, with alpha test. */
const SURFACE_COLOR = /* glsl */ `
#include "Scene.glsl"
uniform sampler2D m_albedoTexture;
uniform float m_albedoIntensity;
uniform float m_alphaTestValue;
in vec2 v_Uv;
in vec3 v_Position;
#ifdef COLOR
in vec4 v_Color;
#endif
out vec4 color;

vec4 surfaceColor() {
  vec4 surface = texture(m_albedoTexture, v_Uv) * m_albedoColor;
#ifdef COLOR
  surface *= v_Color;
#endif
#ifdef ALPHATEST
  if (surface.a < m_alphaTestValue) discard;
#endif
  surface.rgb *= m_albedoIntensity;
#ifdef OPAQUE
  surface.a = 1.0;
#endif
  return surface;
}
`;

/**
 * Fragment shader for lit surfaces, optionally with a normal map, a soft highlight as wide as the lit side, and a glow.
 * `declared` has further declarations, `light` the code that lights `color`.
 */
const litFragment = (declared: string, light: string) => /* glsl */ `${SURFACE_COLOR}
uniform vec4 m_emissionColor;
in vec3 v_Normal;
#ifdef SPECULAR
uniform vec4 m_specularColor;
#endif
#ifdef NORMALMAP
uniform sampler2D m_normalTexture;
#endif
${declared}
${HEAD_END}
void main() {
  color = surfaceColor();
  vec3 normal = normalize(v_Normal);
#ifdef NORMALMAP
  normal = bendNormal(normal, texture(m_normalTexture, v_Uv).xyz, 1.0, v_Position, v_Uv);
#endif
  ${light}
#ifdef SPECULAR
  vec3 between = normalize(u_LightDirection + normalize(u_CameraPos - v_Position));
  color.rgb += m_specularColor.rgb * u_LightColor * pow(max(dot(normal, between), 0.0), 1.3);
#endif
#ifdef EMISSION
  color.rgb += m_emissionColor.rgb;
#endif
${BODY_END}
  color.rgb = mix(color.rgb, u_FogColor, fogAt(v_Position));
}
`;

export const LIT_FRAGMENT = litFragment('', 'color.rgb *= lightOn(normal);');

/** Fragment shader for smooth or metallic surfaces. Metal reflects the directional light only in its highlight. */
export const STANDARD_FRAGMENT = litFragment(
  /* glsl */ `
uniform float m_metallic;
uniform float m_smoothness;

vec3 polished(vec3 surface, vec3 normal) {
  vec3 between = normalize(u_LightDirection + normalize(u_CameraPos - v_Position));
  float spot = m_smoothness * pow(max(dot(normal, between), 0.0), exp2(8.0 * m_smoothness));
  vec3 mirrored = mix(vec3(0.04), surface, m_metallic) * u_LightColor * spot;
  return surface * mix(lightOn(normal), u_AmbientColor, m_metallic) + mirrored;
}
`,
  'color.rgb = polished(color.rgb, normal);',
);

export const UNLIT_FRAGMENT = /* glsl */ `${SURFACE_COLOR}
void main() {
  color = surfaceColor();
  color.rgb = mix(color.rgb, u_FogColor, fogAt(v_Position));
}
`;

export const EFFECT_FRAGMENT = /* glsl */ `
#include "Scene.glsl"
uniform sampler2D m_texture;
in vec2 v_Uv;
in vec3 v_Position;
out vec4 color;

void main() {
  color = texture(m_texture, v_Uv) * m_color;
  color.rgb = mix(color.rgb, u_FogColor, fogAt(v_Position));
}
`;

/** Shaders for drawing into a shadow map. Material classes have a pass with them, but the game never draws it. */
export const SHADOW_VERTEX = /* glsl */ `
#include "Figure.glsl"
void main() {
  vec3 position;
  vec3 normal;
  placeVertex(position, normal);
}
`;
export const SHADOW_FRAGMENT = /* glsl */ `
void main() {}
`;
