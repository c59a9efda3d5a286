uniform mat4 u_ViewProjection;

// Offset of a sprite's corner. The sprite faces the camera or, with _IsBillBoardY, only rotates about the y axis.
vec3 cornerOf(vec2 corner) {
  vec3 right = normalize(vec3(u_ViewProjection[0][0], u_ViewProjection[1][0], u_ViewProjection[2][0]));
#ifdef _IsBillBoardY
  return normalize(vec3(right.x, 0.0, right.z)) * corner.x + vec3(0.0, corner.y, 0.0);
#else
  return right * corner.x + normalize(vec3(u_ViewProjection[0][1], u_ViewProjection[1][1], u_ViewProjection[2][1])) * corner.y;
#endif
}
