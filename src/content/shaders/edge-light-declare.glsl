uniform vec4 u_EdgeColor;
uniform vec4 u_InnerColor;
uniform float u_EdgePower;
uniform float u_EdgeStrength;
