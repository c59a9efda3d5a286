export type Rgb = [red: number, green: number, blue: number];

export function rgb(hex: string): Rgb {
  const value = Number.parseInt(hex.slice(1), 16);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

export const css = (color: Rgb): string => `rgb(${color.map((value) => Math.round(value)).join(',')})`;

export function mix(a: Rgb, b: Rgb, share: number): Rgb {
  return [0, 1, 2].map((i) => a[i] + (b[i] - a[i]) * share) as Rgb;
}

const SHADE: Rgb = [44, 30, 96];
const LIGHT: Rgb = [255, 250, 226];

/** A colour as it runs from the foot of a part (0) to its top (1): cool and deep below, warm above. */
export function shaded(color: Rgb, height: number): Rgb {
  return height < 0.55
    ? mix(mix(color, SHADE, 0.34), color, height / 0.55)
    : mix(color, LIGHT, ((height - 0.55) / 0.45) * 0.24);
}
