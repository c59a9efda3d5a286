export type Rgb = [red: number, green: number, blue: number];

export function rgb(hex: string): Rgb {
  const value = Number.parseInt(hex.slice(1), 16);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

export const css = (color: Rgb): string => `rgb(${color.map((value) => Math.round(value)).join(',')})`;

export function mix(a: Rgb, b: Rgb, share: number): Rgb {
  return [0, 1, 2].map((i) => a[i] + (b[i] - a[i]) * share) as Rgb;
}

/** Factors for red, green and blue at the shaded lower end of a part: deeper colours, not greyer ones. */
const SHADE: Rgb = [0.74, 0.62, 0.82];
const LIGHT: Rgb = [255, 250, 226];
/**
 * Darkens all colours of the textures, because the lighting brightens them again: white parts would lose their shading.
 */
const HEADROOM = 0.88;

/** Colour at a height on a body part or a piece of gear, from 0 (bottom, darker) to 1 (top, lighter and warmer). */
export function shaded(color: Rgb, height: number): Rgb {
  const deep = color.map((value, i) => value * SHADE[i]) as Rgb;
  const mixed =
    height < 0.55 ? mix(deep, color, height / 0.55) : mix(color, LIGHT, ((height - 0.55) / 0.45) * 0.2);
  return mixed.map((value) => value * HEADROOM) as Rgb;
}
