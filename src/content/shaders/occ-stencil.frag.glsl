uniform vec4 _OccFillColor;
out vec4 color;

// Only marks where the figure is: the figure itself comes over it.
void main() {
  color = _OccFillColor;
}
