// Instance data. a_Data0: position, size. a_Data1: part of the texture. a_Data2: tint.
// a_Data3: glyph, start of the animation, distance from the middle of the text.
#include "_Tween.glsl"
#include "_Sprite.glsl"
#include "_Text.glsl"
uniform float u_Time;
uniform vec4 u_TilingOffset;
uniform vec4 _MTEndWOffset;
uniform float _CharSpacing;
uniform float _LetterSize;
uniform float _TowardsCamera;
uniform vec3 u_CameraPos;
uniform float _STType;
uniform float _IsSTYoYo;
uniform float _STYoYoR;
uniform float _STStart;
uniform float _STDuan;
uniform float _STScale;
uniform float _MTType;
uniform float _IsMTYoYo;
uniform float _MTYoYoR;
uniform float _MTStart;
uniform float _MTDuan;
#ifdef _IsCurveTex
uniform sampler2D _CurveTex;
#endif
out vec2 v_Uv;
out vec3 v_Tint;

float partOf(float start, float length, float isYoyo, float ratio) {
  float part = clamp((u_Time - a_Data3.y - start) / max(length, 0.001), 0.0, 1.0);
  return isYoyo > 0.5 ? yoyo(part, ratio) : part;
}

void main() {
  int glyph = int(a_Data3.x);
  vec3 place = a_Data0.xyz;
  float size = a_Data0.w * _LetterSize;
#ifdef _IsScale
  float grown = partOf(_STStart, _STDuan, _IsSTYoYo, _STYoYoR);
#ifdef _IsCurveTex
  size *= mix(1.0, _STScale, texture(_CurveTex, vec2(grown, 0.5)).r);
#else
  size *= mix(1.0, _STScale, ease(_STType, grown));
#endif
#endif
#ifdef _IsMove
  place += _MTEndWOffset.xyz * ease(_MTType, partOf(_MTStart, _MTDuan, _IsMTYoYo, _MTYoYoR));
#endif
  place += normalize(u_CameraPos - place) * _TowardsCamera;
  vec2 corner = vec2(a_Position.x * glyphWidth(glyph) + a_Data3.z * (1.0 + _CharSpacing), a_Position.y);
  gl_Position = u_ViewProjection * vec4(place + cornerOf(corner) * size, 1.0);
  v_Uv = (glyphPlace(glyph, a_Uv) * a_Data1.xy + a_Data1.zw) * u_TilingOffset.xy + u_TilingOffset.zw;
  v_Tint = a_Data2.rgb;
}
