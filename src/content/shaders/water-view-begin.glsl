#ifdef _IsUseEffectWater
  float depth = depthInWater();
  // Above the water only the edge of the glass is left.
  if (depth < 0.0 && abs(dot(normal, view)) > 0.35) discard;
#endif
