uniform vec2 u_ScreenSize;
uniform sampler2D _ViewTexA;
uniform sampler2D _ViewTexB;
uniform sampler2D _ViewTexBackB;
uniform vec4 _HightRemap;
uniform vec4 _ViewTexAColor;
uniform vec4 _ViewTexBColor;
uniform vec4 _ViewTexBackB_Color;
uniform vec4 _ViewTexASpeed;
uniform vec4 _ViewTexBSpeed;
uniform vec4 _ViewTexTiling;
uniform vec4 _InnerGlowColor;
uniform float _WaterHight;
uniform float _WaterVaveX;
uniform float _WaterVaveZ;
uniform float _WaterVaveHight;
uniform float _WaterWideth;
uniform float _WaterSpeed;
uniform float _WaterTexSpeedX;
uniform float _WaterTexSpeedY;
uniform float _ViewTexALum;
uniform float _ViewTexBLum;
uniform float _ViewTexScale;
uniform float _ViewRefractiveIndex;
uniform float _InnerGlowStrength;
uniform float _InnerGlowPower;
in float v_Height;

// Depth below the water level inside the figure; negative above the water.
float depthInWater() {
  float height = (v_Height - _HightRemap.x) / max(_HightRemap.y - _HightRemap.x, 0.001) * _HightRemap.z + _HightRemap.w;
  float wave = sin((v_Position.x + v_Position.z) * _WaterWideth + u_Time * _WaterSpeed) * _WaterVaveHight * 0.2;
  return _WaterHight + wave + v_Position.x * _WaterVaveX + v_Position.z * _WaterVaveZ - height;
}

// UV position for textures inside the figure. They are fixed on the screen, but distorted by the figure's surface.
vec2 viewPlace(vec3 normal, vec2 speed) {
  vec2 at = gl_FragCoord.xy / u_ScreenSize.y * _ViewTexScale + normal.xy * _ViewRefractiveIndex;
#ifdef _IsFlipX
  at.x = -at.x;
#endif
  return at * _ViewTexTiling.xy + _ViewTexTiling.zw + (speed + vec2(_WaterTexSpeedX, _WaterTexSpeedY)) * u_Time;
}
