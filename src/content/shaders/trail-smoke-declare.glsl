uniform float u_xp;
uniform float u_SmokeSize;
uniform float u_Time;
