/** A fixed value, or a range from which each particle gets a random one. */
export type Span = number | [from: number, to: number];
export type Rgba = [red: number, green: number, blue: number, alpha: number];

/** Settings of a particle emitter. Times are in seconds, angles in degrees, colours 0 to 1, lengths in scene units. */
export interface EmitterSettings {
  /** Length of one emission cycle. Default 1. */
  duration?: number;
  /** Starts another emission cycle, again with all bursts, when one ends. Default on. */
  looping?: boolean;
  /** Delay before the first particle. Default 0. */
  delay?: number;
  /** Starts emitting as soon as the emitter's node becomes active. Default on. */
  playOnAwake?: boolean;
  lifetime: Span;
  /** Start speed in the direction given by `shape`; negative for the opposite direction. Default 5. */
  speed?: Span;
  /** Edge length of a square particle, or scale of a mesh particle, optionally for each axis. Default 1. */
  size?: Span | [x: Span, y: Span, z: Span];
  /** Start rotation: one angle about the view axis for a square particle, three for a mesh particle. Default 0. */
  rotation?: Span | [x: Span, y: Span, z: Span];
  /** Start colour. If `colorTo` is set, each particle gets a random mix of both colours. Default white. */
  color?: Rgba;
  colorTo?: Rgba;
  /** Factor on the gravity of 9.81 units per second squared. Default 0. */
  gravity?: number;
  /** "world": particles stay where they are when the emitter moves. "local" (default): they move with it. */
  space?: 'local' | 'world';
  /** Which scale applies to the particles: only that of the emitter's node ("local", default) or also its parents'. */
  scaling?: 'local' | 'hierarchy';
  /** Maximum number of live particles. Default 100. */
  max?: number;
  /** Particles per second. Default 10, or 0 if there are bursts. */
  rate?: number;
  bursts?: Burst[];
  /** Where particles start and in which direction they fly. Default: a point, from which they fly along +z. */
  shape?: EmitterShape;

  /** Keyframes with factors for the start colour: time (0 at a particle's birth, 1 at its death), red, green, blue. */
  colorOverLife?: [time: number, red: number, green: number, blue: number][];
  alphaOverLife?: Curve;
  /** Factor on the start size during a particle's life. */
  sizeOverLife?: Curve;
  /** Rotation speed in degrees per second. */
  spin?: Span;
  sheet?: SheetAnimation;

  render?: EmitterLook;
}

/** Keyframes of a value during a particle's life, from time 0 (birth) to 1 (death), interpolated linearly. */
export type Curve = [time: number, value: number][];

export interface Burst {
  /** Seconds since the start of the emission cycle. */
  time: number;
  /** Range of the random particle count. If `min` is 0, only the upper third is used, so that no burst is empty. */
  min: number;
  max: number;
}

export type EmitterShape =
  | { type: 'box'; size: [x: number, y: number, z: number] }
  /** `shell`: particles start on the surface only, not inside. The hemisphere is the half towards +z. */
  | { type: 'sphere' | 'hemisphere'; radius: number; shell?: boolean }
  /** Circle in the x-y plane. Particles fly outwards from its centre. */
  | { type: 'circle'; radius: number; shell?: boolean }
  /** Cone around the +z axis. `volume`: particles start anywhere along its length, not only at its base. */
  | { type: 'cone'; radius: number; angle: number; length?: number; volume?: boolean };

/** Animation from a sprite sheet, whose frames run row by row from the top left. */
export interface SheetAnimation {
  columns: number;
  rows: number;
  /** `from`: first frame, default 0. `to`: frame after the last one, default the number of frames in the sheet. */
  from?: number;
  to?: number;
  /** How often the animation plays during a particle's life. Default 1. */
  cycles?: number;
}

/** How particles are drawn. Their material and mesh are properties of the emitter's node. */
interface EmitterLook {
  /** Squares that face the camera (default), squares stretched along their motion, or copies of the node's mesh. */
  mode?: 'billboard' | 'stretched' | 'mesh';
  /** Length of a stretched square, as a multiple of its size. Default 2. */
  lengthScale?: number;
  /** Added to the emitter's distance for sorting transparent objects: a negative value draws it later. Default 0. */
  sortingFudge?: number;
}
