#if defined(UV1) && defined(_IsLightMap)
uniform sampler2D _LightMap;
in vec2 v_LightUv;
#endif

// White where the mesh has no second places or the material no picture of its light.
vec3 bakedLight() {
#if defined(UV1) && defined(_IsLightMap)
  return texture(_LightMap, v_LightUv).rgb;
#else
  return vec3(1.0);
#endif
}
