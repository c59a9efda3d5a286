import type { Vec2MappingType } from '../../engine';
import type { CloudConfig } from '../cloud/cloud-platform';

/**
 * A resource in the registry, as a row. `file` is the path within the group's folder. `remote` is 1 if the file is
 * loaded from the remote server, `version` is the file's version there.
 */
export type RegistryRow = readonly [
  id: number,
  group: number,
  file: string,
  size: number,
  remote: number,
  version: number,
];

/**
 * A resource in the registry, as an object. `t`: content group. `p`: path within the group's folder. Further keys: for
 * each release channel, whether the file is loaded from the remote server, and its version there.
 */
export type RegistryRecord = Readonly<Record<string, number | string>> & {
  readonly id: number;
  readonly t: number;
  readonly p: string;
};

/**
 * An object pool that is filled when its content group is loaded. `ids`: id of the pooled resource. `counts`: number of
 * objects to create. Only the first entry of these two lists is used. `limits`: planned size of the pool, and number of
 * frames after which an object returns to the pool by itself.
 */
export type PoolRow = readonly [
  ids: readonly number[],
  counts: readonly number[],
  limits: readonly [limit: number, frames?: number],
];

/** A preload list's name with the content groups that it loads, or a group's name with the groups that it needs. */
export type NamedGroups = readonly [list: string, ...groups: (string | number)[]];

/** The game's resources, and how the game starts. Part of the boot data. */
export interface BootSection {
  pub?: {
    /** Whether to load the name map, which contains the packaged file name for each resource path. */
    mf?: boolean;
    /**
     * `spe`: whether the content groups are separate packages, which the phone app around the game fetches (default
     * true). `esp`: groups that are part of the main package instead.
     */
    spe?: boolean;
    esp?: (string | number)[];
    /**
     * `pkl`: content groups that each come as a single pack file. `pk`: if this is 1 or more, the pack files end in
     * ".bin" in phone apps that don't accept the usual ".pak".
     */
    pkl?: (string | number)[];
    pk?: number;
  };
  /** Address of the remote server with content; empty for none. */
  base_url?: string;
  /** Boot configuration. The start-up fills in some of its fields. */
  m2: BootConfig;
  sub?: {
    /** Content groups as a flat list of triples: index, name, folder. */
    spc?: (string | number)[];
    /** Content groups by preload list. The start-up waits for those in `spnl`; `spsl` loads in the background. */
    spnl?: NamedGroups[];
    spsl?: NamedGroups[];
    /** For each group, further groups that it needs. */
    spd?: NamedGroups[];
  };
  rl: RegistryRow[];
  /** Resources as objects. If given, they are used instead of the rows in `rl`. */
  rows?: RegistryRecord[];
  /** Pools to fill when a group is loaded, by group name. */
  rp?: Record<string, PoolRow[]>;
}

export interface BootConfig {
  /** Release channel; -1 for none. */
  h?: number;
  /** Name of the player's save. */
  n?: string;
  /** Settings for copies of the save on a server. */
  cloud?: CloudConfig;
  /** Address of the picture that is shown while the game loads. */
  lbg?: string;
  /** Address of the pack with the files for the first level. */
  pack?: string;
  /** Name of the UI component for the first screen. */
  fgm?: string;
  /** Names of preload lists. `pf` is used unless the player's save names another one, `dp` in any case. */
  pf?: string;
  dp?: string;
  /** Background colour of the stage. */
  c?: string;
  /** Whether 3D collisions (`b3d`, default true) and 2D collisions (`b2d`, default false) are on. */
  b3d?: boolean;
  b2d?: boolean;
  /** If true, nodes from files get 2D colliders instead of 3D ones. Only matters with both 2D and 3D collisions on. */
  swap?: boolean;
  /** For 2D collisions. `trR`: whether bodies follow their nodes. `mapt`: the plane of 3D space in which they lie. */
  trR?: boolean;
  mapt?: Vec2MappingType;
  /** Names of material classes, built during the start-up or, with a "_" in front, when a material first needs them. */
  dsh?: string[];
  /** Shader variants to compile at the start: 0 none, 1 those of all resources, else those of resources with a pool. */
  psh?: number;
  /** Switches for the 2D display (`opt`) and 3D rendering (`opt3`), with one character for each, "1" for on. */
  opt?: string;
  opt3?: string;
  /**
   * If set, devices that support compressed pictures load these. All others load the usual pictures, from the remote
   * server unless the value is 100.
   */
  ktx?: number | string;
  /** File extension of the shader text and the UI packages in browsers whose user agent contains one of the `marks`. */
  ending?: { marks: string[]; ending: string };
  /** Called when 3D rendering, its shaders and the name map are ready. Only for configurations created in code. */
  ready?: () => void;
  /** Set by the start-up: whether to load the name map (`mf`), and the preload list's first content group (`sf`). */
  mf?: boolean;
  sf?: number;
}
