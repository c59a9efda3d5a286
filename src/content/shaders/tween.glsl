// Ways to go from 0 to 1: evenly, slow start, slow end, slow both, very slow start, a step back first.
float ease(float type, float part) {
  float t = clamp(part, 0.0, 1.0);
  if (type < 0.5) return t;
  if (type < 1.5) return t * t;
  if (type < 2.5) return t * (2.0 - t);
  if (type < 3.5) return t * t * (3.0 - 2.0 * t);
  if (type < 4.5) return t == 0.0 ? 0.0 : exp2(10.0 * (t - 1.0));
  return t * t * (2.7 * t - 1.7);
}

// There and back: the way there takes the ratio of the time.
float yoyo(float part, float ratio) {
  return part < ratio ? part / ratio : (1.0 - part) / (1.0 - ratio);
}
