#ifdef _IsUseEffectWater
  if (depth > 0.0) {
    base = mix(base, vec3(1.0), 0.5) * _ViewTexBColor.rgb * (1.0 + _ViewTexBLum);
#if defined(_IsUseViewTex) && defined(_IsViewTexB)
    base *= texture(_ViewTexB, viewPlace(normal, _ViewTexBSpeed.xy)).rgb;
#endif
#ifdef _IsWaterLine
    base = mix(vec3(1.0), base, smoothstep(0.0, 0.03, depth));
#endif
  }
#endif
