uniform sampler2D _EmissionMap;
uniform vec4 _EmissionColor;
uniform float _EmissionStrength;

// Emissive colour of the surface at a UV position.
vec3 ownGlow(vec2 at) {
#ifdef _IsEmissionMap
  return texture(_EmissionMap, at).rgb * _EmissionColor.rgb * _EmissionStrength;
#else
  return vec3(0.0);
#endif
}
