const float = new Float32Array(1);
const bits = new Uint32Array(float.buffer);

/** Returns the bits of the nearest 16-bit float. Values out of range are clamped. */
export function toHalf(value: number): number {
  float[0] = Math.max(-65504, Math.min(65504, value));
  const sign = (bits[0] >>> 16) & 0x8000;
  const exponent = ((bits[0] >>> 23) & 0xff) - 112;
  const mantissa = bits[0] & 0x7fffff;
  if (exponent < -10) return sign;
  if (exponent <= 0) return sign | Math.round((mantissa | 0x800000) / 2 ** (14 - exponent));
  // If rounding overflows the mantissa, the addition carries over into the exponent, which gives the right value.
  return sign | Math.min(0x7bff, (exponent << 10) + Math.round(mantissa / 8192));
}

export function fromHalf(half: number): number {
  const sign = half & 0x8000 ? -1 : 1;
  const exponent = (half >>> 10) & 31;
  const mantissa = half & 1023;
  return sign * (exponent ? 2 ** (exponent - 15) * (1 + mantissa / 1024) : 2 ** -24 * mantissa);
}
