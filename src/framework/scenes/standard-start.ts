import { loader } from '../../engine';
import { DesignTable } from '../items/design-table';
import { BASE_GROUP } from '../resources/resource-lookups';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';
import { ShaderSources } from '../shaders/shader-sources';

/** How the game goes on from its first screen. */
export interface StartRecord {
  caller: object;
  /** What begins before the tables are read. */
  plan_res?: readonly { Start(): void }[];
  /** Reader of the design tables. */
  dt?: typeof DesignTable;
  /** Name of the Home scene, and whether the game opens it itself. */
  hn?: string;
  open_manual?: boolean;
  /** Runs on `caller` once the tables and the player's record are there. */
  cache_func?: (() => void) | (() => void)[];
  /** At the end, and with how far the start has come, 0 to 1. */
  done_func?: () => void;
  pro_func?: (part: number) => void;
}

export const HOME_SCENE = 'HomeScene.scene';
/** Shown while one mode makes way for another, and at the start of a game without a first screen. */
export const LOADING_SCENE = 'LoadingScene.scene';

/** Loads the player's tables and the design tables, takes them over and hands on to the game. */
export function loadTables(record: StartRecord, done: () => void): void {
  const { plan_res = [], dt = DesignTable } = record;
  const begin = () => {
    for (const entry of plan_res) entry.Start();
    loader.load([PlayerCache.tablePath(), dt.tablePath()], () => {
      PlayerCache.Init();
      takeTables(record, done);
    });
  };
  // Only what begins here needs the programs so early.
  ResourceRegistry.ls(BASE_GROUP, {
    fcb: () => ShaderSources.loadSources(null, begin, plan_res.length === 0),
  });
}

/** Without the player's. */
export function loadDesignTables(record: StartRecord, done: () => void): void {
  loader.load((record.dt ?? DesignTable).tablePath(), () => takeTables(record, done));
}

function takeTables({ caller, dt = DesignTable, cache_func = [] }: StartRecord, done: () => void): void {
  dt.Init();
  for (const step of [cache_func].flat()) step.call(caller);
  done();
}
