#ifdef SMOKE
  // Older smoke has drifted further and sways more.
  float age = a_Uv.x;
  vec3 sway = vec3(sin(u_Time * 3.0 + age * 9.0), 1.2, cos(u_Time * 2.3 + age * 7.0));
  vec3 p = v_Position + sway * age * u_xp * u_SmokeSize;
  gl_Position = u_ViewProjection * vec4(p, 1.0);
#endif
