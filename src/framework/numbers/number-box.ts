import { permutation } from './noise';

const exponentBits = 6;
const mantissaBits = 9;

/** Object around a number, so that functions can return a value through a parameter. */
export class NumberBox {
  static readonly es = exponentBits;
  static readonly ms = mantissaBits;
  static readonly perm = permutation;

  constructor(public value: number) {}

  /** Decodes a 16-bit float with 1 sign, 6 exponent and 9 mantissa bits. The format has no zero. */
  static HF(bits: number): number {
    const sign = bits >> 15 ? -1 : 1;
    const exponent = ((bits >> mantissaBits) & 63) - 31;
    return sign * (1 + (bits & 511) / 512) * 2 ** exponent;
  }
}
