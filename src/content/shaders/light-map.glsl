#if defined(UV1) && defined(_IsLightMap)
uniform sampler2D _LightMap;
in vec2 v_LightUv;
#endif

// Baked light at this pixel. White if the mesh has no second UV set or the material no light map.
vec3 bakedLight() {
#if defined(UV1) && defined(_IsLightMap)
  return texture(_LightMap, v_LightUv).rgb;
#else
  return vec3(1.0);
#endif
}
