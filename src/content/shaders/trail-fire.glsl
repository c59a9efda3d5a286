void main() {
  vec2 place = v_Uv * _A_TilingOffset.xy + _A_TilingOffset.zw + _A_Panner.xy * u_Time;
  color = texture(m_texture, place) * m_color * _A_Color * v_Color;
  vec2 grainAt = v_Uv * _NoiseTiling.xy + _NoisePanner.xy * u_Time;
  // The trail burns away from its old end and from both sides.
  float side = 1.0 - abs(v_Uv.y * 2.0 - 1.0);
  float hold = pow(1.0 - v_Uv.x, 1.0 / _Burning.y) * min(side * 3.0, 1.0);
  float left = hold - cloud(vec3(grainAt * _Burning.x, u_Time * 2.0)) * 0.9;
  float glow = 1.0 - smoothstep(0.0, _Burning.z * 3.0, left);
  color.rgb += _EdgeColor.rgb * glow + _CoreColor.rgb * side * (1.0 - v_Uv.x);
  color.a *= smoothstep(0.0, _Burning.z, left) * _Burning.w;
