import { clamp, mix, smooth } from '../painting/shade';
import type { Shape } from './paint';

/** Lightness that shows the particle's colour unchanged: a full tint doubles lightness. Higher values add white. */
const OWN_COLOR = 0.5;

/** Ball that is nearly white in the middle and has the particle's own colour at the edge. */
export const softBall: Shape = ({ distance }) => [
  mix(0.78, 0.54, smooth(0.1, 0.95, distance)),
  smooth(1, 0.72, distance),
];

/** Wide glow with soft rays, for flashes of a tenth of a second. */
export const flash: Shape = ({ distance, angle }) => {
  const rays = 0.5 + 0.5 * Math.cos(angle * 10 + Math.sin(angle * 3));
  const reach = mix(0.62, 1, rays * rays);
  return [1, clamp(smooth(reach, 0, distance) ** 1.6 + 0.5 * smooth(0.4, 0, distance))];
};

export const glow: Shape = ({ distance }) => [1, smooth(1, 0, distance) ** 1.5];

export const bead: Shape = ({ x, y, distance }) => {
  const light = smooth(0.55, 0.1, Math.hypot(x + 0.28, y - 0.32));
  return [mix(0.8, 1, light), smooth(0.96, 0.88, distance)];
};

export const softDisc: Shape = ({ distance }) => [1, smooth(1, 0.62, distance)];

const band = (distance: number, middle: number, width: number) =>
  smooth(width, 0, Math.abs(distance - middle));

/** Ring on the ground with a bright rim that fades inwards. */
export const ring: Shape = ({ distance }) => {
  const rim = band(distance, 0.86, 0.1);
  const inner = distance < 0.86 ? 0.55 * smooth(0.3, 0.86, distance) : 0;
  return [mix(OWN_COLOR, 0.74, rim * rim), clamp(rim + inner)];
};

/** Light on the ground under a newly placed soldier: two rings with short rays between them. */
export const groundLight: Shape = ({ distance, angle }) => {
  const rays = smooth(0.3, 1, Math.cos(angle * 16)) * band(distance, 0.72, 0.14);
  const rims = band(distance, 0.92, 0.06) + 0.8 * band(distance, 0.52, 0.05);
  return [1, clamp(rims + 0.8 * rays + 0.45 * smooth(0.55, 0, distance))];
};

/** Bright spot inside a ring, for additive blending. */
export const spark: Shape = ({ distance }) => [
  1,
  clamp(smooth(0.5, 0, distance) + 0.7 * band(distance, 0.72, 0.2)),
];

/** Two opposite arcs of a circle, each fading out at one end. */
export const arcs: Shape = ({ distance, angle }) => {
  const turn = ((((angle / Math.PI) % 1) + 1) % 1) * 1.25;
  return [1, turn > 1 ? 0 : smooth(0, 1, turn) * band(distance, 0.82, 0.11)];
};

/** Streak that flies to the right: a bright, round head with a thin tail. */
export const streak: Shape = ({ x, y }) => {
  const along = (x + 1) / 2;
  const tail = 0.34 * (along / 0.8) ** 1.2;
  const head = 0.34 * Math.sqrt(clamp(1 - ((along - 0.8) / 0.17) ** 2));
  const width = Math.max(along < 0.8 ? tail : head, 0.001);
  return [1, clamp(smooth(width, 0, Math.abs(y)) * 1.6) * smooth(0, 0.5, along)];
};

/** Triangular splinter that points to the right. */
export const splinter: Shape = ({ x, y }) => {
  const width = 0.92 * (1 - (x + 1) / 2);
  const edge = smooth(width, width * 0.55, Math.abs(y)) * smooth(-1, -0.7, x);
  return [mix(OWN_COLOR, 1, smooth(width * 0.7, 0, Math.abs(y))), width > 0.01 ? edge : 0];
};

/** Beams of light that fade upwards, for the wall of a tube, where the left and right edges of the picture meet. */
export const rise: Shape = ({ x, y }) => {
  const height = (y + 1) / 2;
  const around = (x + 1) * Math.PI;
  const beams = 0.5 + 0.25 * Math.sin(around * 5) + 0.25 * Math.sin(around * 8 + 1.3);
  const fade = clamp(1 - height / mix(0.55, 1, beams)) ** 1.3;
  return [mix(OWN_COLOR, 1, smooth(0.6, 1, fade)), fade * mix(0.6, 1, beams) * smooth(0.008, 0.04, height)];
};

/** Four-pointed sparkle that stays recognisable at a few pixels. */
export const sparkle: Shape = ({ x, y, distance }) => {
  const points = 1 - (Math.sqrt(Math.abs(x)) + Math.sqrt(Math.abs(y)));
  return [1, clamp(smooth(0, 0.12, points) + 0.4 * smooth(0.6, 0, distance))];
};

export const halo: Shape = ({ distance, angle }) => {
  const rays = smooth(0.2, 1, Math.cos(angle * 12)) * smooth(1, 0.4, distance);
  const light = clamp(smooth(0.7, 0, distance) + 0.6 * rays);
  return [mix(OWN_COLOR, 1, smooth(0.5, 0, distance)), light];
};
