uniform sampler2D _MainTex;
uniform float _Cutoff;
in vec2 v_Uv;
in vec3 v_Tint;
out vec4 color;

void main() {
  color = vec4(v_Tint, 1.0);
#ifdef _IsMainTex
  color *= texture(_MainTex, v_Uv);
  if (color.a < _Cutoff) discard;
#endif
  color.a = 1.0;
}
