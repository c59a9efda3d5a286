import type { SkyLook } from './sky-look';

/** Colour of the horizon and of the fog on the track, so that distant ground blends into the sky. */
const HAZE = '#dff8ff';

/** Descriptions of the skies, by the path of their files. */
export const SKY_LOOKS = {
  // For levels on green land: distant hills and big clouds. Levels with floating islands also show the lower colours.
  'sunny/sky': {
    air: [
      [-90, '#5cb9f2'],
      [-35, '#84d0f8'],
      [-12, '#c2edfd'],
      [-3, HAZE],
      [0.5, HAZE],
      [5, '#b5e9ff'],
      [13, '#74cbff'],
      [28, '#35a7ff'],
      [70, '#1c7fe6'],
    ],
    ranges: [
      { color: '#b9e2f4', top: 5.2, foot: 1.6, tops: 9, seed: 3 },
      { color: '#a0e2cb', top: 2.9, foot: 0.7, tops: 7, seed: 7 },
    ],
    sea: { count: 58, seed: 9, light: '#ffffff', shade: '#b5e2f8' },
    clouds: [
      { foot: -25, width: 40, count: 2, seed: 64, light: '#f6fcff', shade: '#b9e4fa', strength: 0.9 },
      { foot: -13, width: 30, count: 3, seed: 75, light: '#ffffff', shade: '#c6eafb', strength: 0.9 },
      { foot: 2.2, width: 30, count: 3, seed: 5, light: '#ffffff', shade: '#bfe4f9', strength: 0.92 },
      { foot: 14, width: 17, count: 3, seed: 17, light: '#ffffff', shade: '#c9e9ff', strength: 0.95 },
      { foot: 30, width: 22, count: 2, seed: 29, light: '#ffffff', shade: '#b9dfff', strength: 0.9 },
    ],
  },
  // For levels on the sea: warmer colours, with islands.
  'sea/Sky1': {
    air: [
      [-1, HAZE],
      [0.4, HAZE],
      [4, '#c4f3f4'],
      [12, '#7fdcee'],
      [28, '#2fb3ea'],
      [70, '#1684cf'],
    ],
    ranges: [{ color: '#9ddfd2', top: 4.2, foot: -2.4, tops: 7, seed: 12 }],
    clouds: [
      { foot: 1.8, width: 24, count: 3, seed: 8, light: '#fffdf6', shade: '#c4e8f0', strength: 0.9 },
      { foot: 11, width: 14, count: 3, seed: 31, light: '#fffdf6', shade: '#bfe9f5', strength: 0.9 },
      { foot: 26, width: 20, count: 2, seed: 44, light: '#fffdf6', shade: '#a9dff5', strength: 0.85 },
    ],
  },
  // For levels in the air, with a sea of clouds below the track.
  'clouds/Sky3': {
    air: [
      [-90, '#8fb4ff'],
      [-40, '#a9c8ff'],
      [-12, '#cfe4ff'],
      [-1, HAZE],
      [1, HAZE],
      [5, '#ffe3ec'],
      [13, '#d7c4ff'],
      [28, '#8fa4ff'],
      [70, '#5a74e8'],
    ],
    ranges: [],
    sea: { count: 70, seed: 41, light: '#f2f7ff', shade: '#b4cbfa' },
    clouds: [
      { foot: -26, width: 44, count: 3, seed: 63, light: '#f5f9ff', shade: '#c3d8ff', strength: 0.9 },
      { foot: -13, width: 34, count: 4, seed: 74, light: '#ffffff', shade: '#d2e4ff', strength: 0.95 },
      { foot: -4, width: 22, count: 5, seed: 85, light: '#ffffff', shade: '#dcebff', strength: 0.9 },
      { foot: 2, width: 26, count: 3, seed: 6, light: '#fffafc', shade: '#f3cfe4', strength: 0.9 },
      { foot: 13, width: 16, count: 3, seed: 18, light: '#ffffff', shade: '#e2c8f2', strength: 0.9 },
    ],
  },
} satisfies Record<string, SkyLook>;
