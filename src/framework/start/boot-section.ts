import type { Vec2MappingType } from '../../engine';
import type { CloudConfig } from '../cloud/cloud-platform';

/** Registry row: id, group, file relative to the group's folder, size, remote flag, remote version. */
export type RegistryRow = readonly [
  id: number,
  group: number,
  file: string,
  size: number,
  remote: number,
  version: number,
];

/** The same as an object: id, group (`t`), file (`p`), and for each release channel a remote flag and a version. */
export type RegistryRecord = Readonly<Record<string, number | string>> & {
  readonly id: number;
  readonly t: number;
  readonly p: string;
};

/** A pool that is filled with its group: ids, objects made ahead, then the limit and the frames until return. */
export type PoolRow = readonly [
  ids: readonly number[],
  counts: readonly number[],
  limits: readonly [limit: number, frames?: number],
];

/** List of groups under a name. */
export type NamedGroups = readonly [list: string, ...groups: (string | number)[]];

/** What the game is made of and how it starts; the boot data carry one. */
export interface BootSection {
  pub?: {
    /** Read the map from resource names to packaged file names. */
    mf?: boolean;
    /** A phone maker's own runtime has the groups apart (on when left out), but for these. */
    spe?: boolean;
    esp?: (string | number)[];
    /** Groups whose files come in one pack. From 1 on it has the name that some apps want, which take no others. */
    pkl?: (string | number)[];
    pk?: number;
  };
  /** Address of the content that is fetched from outside; empty for none. */
  base_url?: string;
  /** The live boot configuration. */
  m2: BootConfig;
  sub?: {
    /** Content groups as a flat list of triples: index, name, folder. */
    spc?: (string | number)[];
    /** Groups that are preloaded first, and those that follow. */
    spnl?: NamedGroups[];
    spsl?: NamedGroups[];
    /** What a group needs besides itself. */
    spd?: NamedGroups[];
  };
  rl: RegistryRow[];
  /** In place of `rl`. */
  rows?: RegistryRecord[];
  /** By group. */
  rp?: Record<string, PoolRow[]>;
}

export interface BootConfig {
  /** Channel index, -1 for none. */
  h?: number;
  /** Name of the player's save. */
  n?: string;
  /** Copies of the save on a server. */
  cloud?: CloudConfig;
  /** Loading image. */
  lbg?: string;
  /** Pack with what the first level needs. */
  pack?: string;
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
  /** With both, those in the plane are the main ones. */
  swap?: boolean;
  /** For those in the plane: do bodies follow their nodes, and which plane is it? */
  trR?: boolean;
  mapt?: Vec2MappingType;
  /** Material classes that are made ready at the start; those after a "_" wait until a material needs them. */
  dsh?: string[];
  /** Which list of shader variants the start compiles; 0 is none. */
  psh?: number;
  /** Switches of the 2D display, and of drawing in 3D. */
  opt?: string;
  opt3?: string;
  /** Where pictures come from: compressed where the device can, else from outside unless it is 100. */
  ktx?: number | string;
  /** Ending of program text and screen packages in browsers whose name has one of the marks. */
  ending?: { marks: string[]; ending: string };
  /** Called when drawing in 3D, its programs and the name map are there; only a configuration made by code has one. */
  ready?: () => void;
  /** Set while starting: name map wanted; first group of the preload list. */
  mf?: boolean;
  sf?: number;
}
