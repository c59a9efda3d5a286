uniform sampler2D _MainTex;
uniform float _EdgeSharpness;
in vec2 v_Uv;
in vec3 v_Tint;
out vec4 color;

void main() {
  color = vec4(v_Tint, 1.0);
#ifdef _IsMainTex
  vec4 letter = texture(_MainTex, v_Uv);
  if (letter.a < 0.5) discard;
  // Darkens the edges of the letter.
  color.rgb *= letter.rgb * mix(0.4, 1.0, min((letter.a - 0.5) * _EdgeSharpness, 1.0));
#endif
}
