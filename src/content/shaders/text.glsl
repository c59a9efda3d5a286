uniform vec4 _GlyphUVTable[64];
uniform float _GlyphAdvTable[64];

// Against its height.
float glyphWidth(int glyph) {
  return _GlyphAdvTable[glyph];
}

// Where the picture of all glyphs shows a place on the square of one.
vec2 glyphPlace(int glyph, vec2 at) {
  vec4 part = _GlyphUVTable[glyph];
  return at * part.xy + part.zw;
}
