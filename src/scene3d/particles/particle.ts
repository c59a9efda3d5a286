/** A particle in the local space of its emitter or in world space. Objects of dead particles are reused. */
export class Particle {
  age = 0;
  /** Lifetime in seconds. */
  life = 1;
  x = 0;
  y = 0;
  z = 0;
  speedX = 0;
  speedY = 0;
  speedZ = 0;
  sizeX = 1;
  sizeY = 1;
  sizeZ = 1;
  /** Rotation in radians. */
  turnX = 0;
  turnY = 0;
  turnZ = 0;
  /** Rotation speed in radians per second. A square turns about the view axis, a mesh about its own z axis. */
  spin = 0;
  red = 1;
  green = 1;
  blue = 1;
  alpha = 1;
}
