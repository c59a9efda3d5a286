export type Rgb = [red: number, green: number, blue: number];

export function rgb(hex: string): Rgb {
  const value = Number.parseInt(hex.slice(1), 16);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

export const css = (color: Rgb): string => `rgb(${color.map((value) => Math.round(value)).join(',')})`;

export function mix(a: Rgb, b: Rgb, share: number): Rgb {
  return [0, 1, 2].map((i) => a[i] + (b[i] - a[i]) * share) as Rgb;
}

/** What remains of red, green and blue in the shade: colours get deeper there, not grey. */
const SHADE: Rgb = [0.74, 0.62, 0.82];
const LIGHT: Rgb = [255, 250, 226];
/** Lit surfaces come out brighter than their picture: white must stay below the top of the scale to keep its form. */
const HEADROOM = 0.88;

/** A colour as it runs from the foot of a part (0) to its top (1): deep below, warm above. */
export function shaded(color: Rgb, height: number): Rgb {
  const deep = color.map((value, i) => value * SHADE[i]) as Rgb;
  const mixed =
    height < 0.55 ? mix(deep, color, height / 0.55) : mix(color, LIGHT, ((height - 0.55) / 0.45) * 0.2);
  return mixed.map((value) => value * HEADROOM) as Rgb;
}
