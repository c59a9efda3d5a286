#ifdef _IsUseEffectWater
  result += _InnerGlowColor.rgb * _InnerGlowStrength * pow(max(dot(normal, view), 0.0), _InnerGlowPower);
#endif
