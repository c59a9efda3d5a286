/** One living particle, in the space of its emitter or in the world. Dead ones are used again. */
export class Particle {
  age = 0;
  /** Seconds from birth to death. */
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
  /** Radians. */
  turnX = 0;
  turnY = 0;
  turnZ = 0;
  /** Radians a second about the view axis, or the mesh's own z axis. */
  spin = 0;
  red = 1;
  green = 1;
  blue = 1;
  alpha = 1;
}
