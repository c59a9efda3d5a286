#ifdef UV1
out vec2 v_LightUv;
#endif

void placeLight() {
#ifdef UV1
  v_LightUv = a_Uv1;
#endif
}
