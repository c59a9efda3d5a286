uniform vec4 _OccFillColor;
out vec4 color;

// Marks the pixels of the figure. The figure itself is drawn over this colour.
void main() {
  color = _OccFillColor;
}
