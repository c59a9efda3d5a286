import { randomFrom } from '../painting/random';
import { clamp, colorOf, mix, mixColors, smooth } from '../painting/shade';
import type { Shade, Shape } from './paint';

interface Ball {
  x: number;
  y: number;
  radius: number;
}

/** Circles that form a puffy cloud: a large one in the middle, surrounded by `count` smaller ones. */
function lobes(seed: number, count: number, ringRadius: number, radius: number): Ball[] {
  const random = randomFrom(seed);
  const balls: Ball[] = [{ x: 0, y: 0, radius: ringRadius + radius * 0.3 }];
  for (let i = 0; i < count; i++) {
    const angle = ((i + random() * 0.4) / count) * 2 * Math.PI;
    const size = radius * mix(0.8, 1.1, random());
    balls.push({ x: Math.cos(angle) * ringRadius, y: Math.sin(angle) * ringRadius, radius: size });
  }
  return balls;
}

/** Lightness and opacity of a point in a group of balls, which are lit from above and have sharp edges. */
function shadeBalls(balls: readonly Ball[], x: number, y: number): [lightness: number, opacity: number] {
  let lightness = 0.78;
  let opacity = 0;
  for (const ball of balls) {
    const distance = Math.hypot(x - ball.x, y - ball.y) / ball.radius;
    if (distance >= 1) continue;
    opacity = Math.max(opacity, smooth(1, 0.93, distance));
    const lit = mix(0.8, 1, smooth(-0.5, 0.5, (y - ball.y) / ball.radius + 0.25 * (1 - distance)));
    lightness = Math.max(lightness, lit);
  }
  return [lightness, opacity];
}

/** The same cloud in all four quarters of the picture. Materials show only the bottom left one. */
export function cloudQuarters(): Shape {
  const balls = lobes(7, 7, 0.5, 0.4);
  return ({ x, y }) => {
    const quarter = (value: number) => ((value + 1) % 1) * 2 - 1;
    return shadeBalls(balls, quarter(x), quarter(y));
  };
}

export function softPuff(): Shape {
  const balls = lobes(3, 6, 0.48, 0.42);
  return ({ x, y, distance }) => {
    const [lightness, opacity] = shadeBalls(balls, x, y);
    return [lightness, opacity * smooth(1.05, 0.7, distance)];
  };
}

const HEAT = ['#ffffff', '#fff3a8', '#ffc52e', '#ff8a1f', '#e8501c'].map(colorOf);

function heat(value: number): number[] {
  const place = clamp(value) * (HEAT.length - 1);
  const index = Math.min(HEAT.length - 2, Math.floor(place));
  return mixColors(HEAT[index], HEAT[index + 1], place - index);
}

/** Explosion that expands, opens in the middle and breaks up as `time` goes from 0 to 1. Grey unless `colored`. */
export function explosion(time: number, colored: boolean): Shape {
  const size = mix(0.35, 0.62, Math.sqrt(time));
  const balls = lobes(11, 8, size, mix(0.34, 0.26, time) * (1 - 0.55 * smooth(0.55, 1, time)));
  // The middle burns out first.
  const hole = smooth(0.3, 1, time) * (size + 0.12);
  balls[0].radius *= 1 - smooth(0.5, 0.9, time);
  return ({ x, y, distance }): Shade => {
    const [lightness, opacity] = shadeBalls(balls, x, y);
    const left = opacity * (hole > 0 ? smooth(hole * 0.8, hole, distance) : 1);
    if (!colored) return [lightness, left];
    const [red, green, blue] = heat(distance * 0.75 + time * 0.45 + (1 - lightness) * 0.8 - 0.15);
    return [red, green, blue, left];
  };
}
