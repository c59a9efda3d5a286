// Easing functions by type: 0 linear, 1 slow start, 2 slow end, 3 slow start and end, 4 very slow start, 5 backwards first.
float ease(float type, float part) {
  float t = clamp(part, 0.0, 1.0);
  if (type < 0.5) return t;
  if (type < 1.5) return t * t;
  if (type < 2.5) return t * (2.0 - t);
  if (type < 3.5) return t * t * (3.0 - 2.0 * t);
  if (type < 4.5) return t == 0.0 ? 0.0 : exp2(10.0 * (t - 1.0));
  return t * t * (2.7 * t - 1.7);
}

// Goes from 0 to 1 and back. `ratio` is the fraction of the time at which 1 is reached.
float yoyo(float part, float ratio) {
  return part < ratio ? part / ratio : (1.0 - part) / (1.0 - ratio);
}
