// Instance data. a_Data0: position, size. a_Data1: part of the texture. a_Data2: tint, duration of the flight.
// a_Data3: animation code, duration and start of the animation, start of the flight.
#include "_Tween.glsl"
#include "_Sprite.glsl"
uniform float u_Time;
uniform vec4 u_TilingOffset;
uniform vec4 _MoveTarget;
uniform float _ArcH;
#if defined(_IsInQuad)
const float EASE = 1.0;
#elif defined(_IsOutQuad)
const float EASE = 2.0;
#elif defined(_IsInOutQuad)
const float EASE = 3.0;
#elif defined(_IsInExpo)
const float EASE = 4.0;
#elif defined(_IsInBack)
const float EASE = 5.0;
#else
const float EASE = 0.0;
#endif
out vec2 v_Uv;
out vec3 v_Tint;

void main() {
  vec3 place = a_Data0.xyz;
#ifdef _IsMove
  if (a_Data3.w > 0.0) {
    float part = clamp((u_Time - a_Data3.w) / max(a_Data2.w, 0.001), 0.0, 1.0);
    place = mix(place, _MoveTarget.xyz, ease(EASE, part));
#ifdef _IsArcH
    place.y += _ArcH * 4.0 * part * (1.0 - part);
#endif
  }
#endif
  gl_Position = u_ViewProjection * vec4(place + cornerOf(a_Position.xy) * a_Data0.w, 1.0);

  // Animation code: 1000 * frames per row + 10 * number of frames + 1 to loop, or 0 to play once.
  float count = max(floor(mod(a_Data3.x, 1000.0) / 10.0), 1.0);
  float row = a_Data3.x < 1000.0 ? count : floor(a_Data3.x / 1000.0);
  float turn = (u_Time - a_Data3.z) / max(a_Data3.y, 0.001);
  bool playsOnce = mod(a_Data3.x, 10.0) < 0.5;
  float frame = min(floor((playsOnce ? min(turn, 0.999) : fract(turn)) * count), count - 1.0);
  vec2 cell = vec2(mod(frame, row), -floor(frame / row));
  v_Uv = ((a_Uv + cell) * a_Data1.xy + a_Data1.zw) * u_TilingOffset.xy + u_TilingOffset.zw;
  v_Tint = a_Data2.rgb;
}
