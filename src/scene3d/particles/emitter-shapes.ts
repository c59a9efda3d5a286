/*
 * Chooses a random start position and flight direction for a new particle. The direction goes into
 * the speed fields as a vector of length 1, which the caller multiplies by the real speed. For
 * round shapes the direction comes first, because the position is then found by moving from the
 * centre along it.
 */
import { degToRad } from '../../engine';
import type { EmitterShape } from './emitter-settings';
import type { Particle } from './particle';

/** Sets the start position of a new particle, and its speed to a direction of length 1. */
export function bear(shape: EmitterShape | undefined, out: Particle): void {
  // Particles are reused, so values from an earlier life must be overwritten. A box keeps the
  // direction +z set here.
  out.x = out.y = out.z = 0;
  out.speedX = out.speedY = 0;
  out.speedZ = 1;
  switch (shape?.type) {
    case 'box':
      out.x = (Math.random() - 0.5) * shape.size[0];
      out.y = (Math.random() - 0.5) * shape.size[1];
      out.z = (Math.random() - 0.5) * shape.size[2];
      break;
    case 'sphere':
    case 'hemisphere':
      pointOnSphere(out, shape.type === 'hemisphere');
      // Volume grows with the cube of the radius, so the cube root spreads particles evenly: a
      // random 0.125 gives half the radius.
      moveOut(out, shape.radius * (shape.shell ? 1 : Math.cbrt(Math.random())));
      break;
    case 'circle':
      pointOnCircle(out, Math.random() * 2 * Math.PI);
      // Area grows with the square, so here 0.25 gives half the radius.
      moveOut(out, shape.radius * (shape.shell ? 1 : Math.sqrt(Math.random())));
      break;
    case 'cone':
      bearInCone(shape, out);
      break;
  }
}

function pointOnSphere(out: Particle, upperHalf: boolean): void {
  // Evenly distributed heights give evenly distributed points on a sphere's surface.
  const height = upperHalf ? Math.random() : Math.random() * 2 - 1;
  const width = Math.sqrt(1 - height * height);
  pointOnCircle(out, Math.random() * 2 * Math.PI);
  out.speedX *= width;
  out.speedY *= width;
  out.speedZ = height;
}

function pointOnCircle(out: Particle, angle: number): void {
  out.speedX = Math.cos(angle);
  out.speedY = Math.sin(angle);
  out.speedZ = 0;
}

function moveOut(out: Particle, distance: number): void {
  out.x = out.speedX * distance;
  out.y = out.speedY * distance;
  out.z = out.speedZ * distance;
}

/** Particles from the centre of the cone's base fly along the axis, those from its rim at the cone's full angle. */
function bearInCone(shape: Extract<EmitterShape, { type: 'cone' }>, out: Particle): void {
  const share = Math.sqrt(Math.random());
  pointOnCircle(out, Math.random() * 2 * Math.PI);
  // Must run before the direction is tilted, while `speedZ` is 0, so that the particle starts in
  // the base plane.
  moveOut(out, share * shape.radius);
  // With an angle of 30, a particle halfway to the rim leans by 15 degrees.
  const lean = share * shape.angle * degToRad;
  out.speedX *= Math.sin(lean);
  out.speedY *= Math.sin(lean);
  out.speedZ = Math.cos(lean);
  if (!shape.volume) return;
  const way = Math.random() * (shape.length ?? 5);
  out.x += out.speedX * way;
  out.y += out.speedY * way;
  out.z += out.speedZ * way;
}
