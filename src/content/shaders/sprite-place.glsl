uniform mat4 u_ViewProjection;

// Corner of a square that faces the camera, or only turns about its upright axis.
vec3 cornerOf(vec2 corner) {
  vec3 right = normalize(vec3(u_ViewProjection[0][0], u_ViewProjection[1][0], u_ViewProjection[2][0]));
#ifdef _IsBillBoardY
  return normalize(vec3(right.x, 0.0, right.z)) * corner.x + vec3(0.0, corner.y, 0.0);
#else
  return right * corner.x + normalize(vec3(u_ViewProjection[0][1], u_ViewProjection[1][1], u_ViewProjection[2][1])) * corner.y;
#endif
}
