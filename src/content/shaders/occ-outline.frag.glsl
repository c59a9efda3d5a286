uniform vec4 _OccOutlineColor;
out vec4 color;

void main() {
  color = _OccOutlineColor;
}
