  float slant = 1.0 - max(dot(normalize(v_Normal), normalize(u_CameraPos - v_Position)), 0.0);
  float edge = pow(slant, u_EdgePower * 2.0);
  color.rgb += u_EdgeColor.rgb * edge * u_EdgeStrength + u_InnerColor.rgb * (1.0 - edge);
