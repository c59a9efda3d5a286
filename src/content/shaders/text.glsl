uniform vec4 _GlyphUVTable[64];
uniform float _GlyphAdvTable[64];

// Width of a glyph in relation to its height.
float glyphWidth(int glyph) {
  return _GlyphAdvTable[glyph];
}

// Converts a position on a glyph's quad to a UV position in the texture of all glyphs.
vec2 glyphPlace(int glyph, vec2 at) {
  vec4 part = _GlyphUVTable[glyph];
  return at * part.xy + part.zw;
}
