/** Registry row: id, group, file relative to the group's folder, size, remote flag, remote version. */
export type RegistryRow = readonly [
  id: number,
  group: number,
  file: string,
  size: number,
  remote: number,
  version: number,
];

/** List of groups under a name. */
export type NamedGroups = readonly [list: string, ...groups: (string | number)[]];

/** What the game is made of and how it starts; the boot data carry one. */
export interface BootSection {
  pub?: {
    /** Read the map from resource names to packaged file names. */
    mf?: boolean;
  };
  /** The live boot configuration. */
  m2: BootConfig;
  sub?: {
    /** Content groups as a flat list of triples: index, name, folder. */
    spc?: (string | number)[];
    /** Groups that are preloaded first, and those that follow. */
    spnl?: NamedGroups[];
    spsl?: NamedGroups[];
  };
  rl: RegistryRow[];
}

export interface BootConfig {
  /** Channel index, -1 for none. */
  h?: number;
  /** Name of the player's save. */
  n?: string;
  /** Loading image. */
  lbg?: string;
  /** Component that is shown as the first view. */
  fgm?: string;
  /** Preload list, and a list that wins over it and over the player's own. */
  pf?: string;
  dp?: string;
  /** Colour behind everything. */
  c?: string;
  /** Collisions in space (on when left out), and a second kind in the plane. */
  b3d?: boolean;
  b2d?: boolean;
  /** Material classes that are made ready at the start; those after a "_" wait until a material needs them. */
  dsh?: string[];
  /** Which list of shader variants the start compiles; 0 is none. */
  psh?: number;
  /** Switches of drawing in 3D. */
  opt3?: string;
  /** Set while starting: name map wanted; first group of the preload list. */
  mf?: boolean;
  sf?: number;
}
