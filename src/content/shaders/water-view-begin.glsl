#ifdef _IsUseEffectWater
  float depth = depthInWater();
  // Above the water, only the edges of the glass are drawn.
  if (depth < 0.0 && abs(dot(normal, view)) > 0.35) discard;
#endif
