/** One value, or a random one between two, drawn anew for every particle. */
export type Span = number | [from: number, to: number];
export type Rgba = [red: number, green: number, blue: number, alpha: number];

/**
 * What a particle emitter does, as content files carry it. Times are seconds, angles degrees, colours 0 to 1, sizes
 * and speeds scene units. What a file leaves out has the value named here.
 */
export interface EmitterSettings {
  /** One round of emission; 1. */
  duration?: number;
  /** On: starts the next round, bursts too, when one ends. */
  looping?: boolean;
  /** Before the first particle; 0. */
  delay?: number;
  /** Starts by itself when its node becomes active; on. */
  playOnAwake?: boolean;
  lifetime: Span;
  /** Along the direction that the shape gives; negative runs inwards; 5. */
  speed?: Span;
  /** Edge of the square; 1. Three values size a mesh along its axes. */
  size?: Span | [x: Span, y: Span, z: Span];
  /** About the view axis; 0. Three values turn a mesh. */
  rotation?: Span | [x: Span, y: Span, z: Span];
  /** White. With `colorTo` a random mix of the two. */
  color?: Rgba;
  colorTo?: Rgba;
  /** Share of the fall of 9.81 units a second squared; 0. */
  gravity?: number;
  /** "world" leaves particles where they were born when the emitter moves on; "local". */
  space?: 'local' | 'world';
  /** "hierarchy" follows the scale of all parents, "local" that of the own node only; "local". */
  scaling?: 'local' | 'hierarchy';
  /** Most particles alive at once; beyond it none is born; 100. */
  max?: number;
  /** Particles a second; 10, or 0 when there are bursts. */
  rate?: number;
  bursts?: Burst[];
  /** Where particles are born and which way they fly; a point that sends them along +z. */
  shape?: EmitterShape;

  /** Multiplied into the start colour: time (0 birth, 1 death), red, green, blue. */
  colorOverLife?: [time: number, red: number, green: number, blue: number][];
  alphaOverLife?: Curve;
  /** Share of the start size. A curve without keys changes nothing. */
  sizeOverLife?: Curve;
  /** Degrees a second. */
  spin?: Span;
  sheet?: SheetAnimation;

  render?: EmitterLook;
}

/** Straight lines between keys of time (0 birth, 1 death) and value. */
export type Curve = [time: number, value: number][];

export interface Burst {
  /** After the start of the round. */
  time: number;
  /** The count is drawn anew at every play. With `min` 0 it is one of the upper part: no burst comes to nothing. */
  min: number;
  max: number;
}

export type EmitterShape =
  | { type: 'box'; size: [x: number, y: number, z: number] }
  /** `shell` on: born on the surface, not inside. A hemisphere reaches to +z. */
  | { type: 'sphere' | 'hemisphere'; radius: number; shell?: boolean }
  /** In the x-y plane, outwards. */
  | { type: 'circle'; radius: number; shell?: boolean }
  /** Around +z. `volume` on: born anywhere along its length, not in its base only. */
  | { type: 'cone'; radius: number; angle: number; length?: number; volume?: boolean };

/** Runs through the pictures of a sheet, row by row from the top left. */
export interface SheetAnimation {
  columns: number;
  rows: number;
  /** Frame at birth and at death; 0 and all frames. */
  from?: number;
  to?: number;
  /** Rounds in a life; 1. */
  cycles?: number;
}

/** Material and mesh stand in the node's record, beside these settings. */
interface EmitterLook {
  /** "stretched" squares lie along their motion, "mesh" draws the record's mesh; "billboard". */
  mode?: 'billboard' | 'stretched' | 'mesh';
  /** Length of a stretched square as a share of its size; 2. */
  lengthScale?: number;
  /** Added to the distance from the camera when see-through things are sorted: below 0 draws later; 0. */
  sortingFudge?: number;
}
