uniform vec4 u_OutlineColor;
uniform float u_OutlineLightness;
out vec4 color;

void main() {
  color = vec4(u_OutlineColor.rgb * u_OutlineLightness, 1.0);
}
