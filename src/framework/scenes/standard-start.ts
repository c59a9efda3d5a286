import { loader } from '../../engine';
import { DesignTable } from '../items/design-table';
import { BASE_GROUP } from '../resources/resource-lookups';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';
import { ShaderSources } from '../shaders/shader-sources';

/** Settings for the standard start of a game: it loads the tables and the player's save, then opens the Home scene. */
export interface StartRecord {
  caller: object;
  /** Objects whose `Start` method is called before the tables are loaded. */
  plan_res?: readonly { Start(): void }[];
  /** Class that reads the design tables. */
  dt?: typeof DesignTable;
  /** File name of the Home scene, which opens at the end of the start unless `open_manual` is true. */
  hn?: string;
  open_manual?: boolean;
  /** Called after the tables and the player's save have been loaded. */
  cache_func?: (() => void) | (() => void)[];
  /** `done_func`: called at the end of the start. `pro_func`: called during the start with the progress, 0 to 1. */
  done_func?: () => void;
  pro_func?: (part: number) => void;
}

export const HOME_SCENE = 'HomeScene.scene';
/** Scene that is shown between two modes and, in a game without a first screen, at the start. */
export const LOADING_SCENE = 'LoadingScene.scene';

/** Loads the player tables and the design tables, and initialises the game's data from them. */
export function loadTables(record: StartRecord, done: () => void): void {
  const { plan_res = [], dt = DesignTable } = record;
  const begin = () => {
    for (const entry of plan_res) entry.Start();
    loader.load([PlayerCache.tablePath(), dt.tablePath()], () => {
      PlayerCache.Init();
      takeTables(record, done);
    });
  };
  // Loads the shader text now if objects in `plan_res` may need it, otherwise with the first material that does.
  ResourceRegistry.ls(BASE_GROUP, {
    fcb: () => ShaderSources.loadSources(null, begin, plan_res.length === 0),
  });
}

/** Loads and initialises only the design tables. */
export function loadDesignTables(record: StartRecord, done: () => void): void {
  loader.load((record.dt ?? DesignTable).tablePath(), () => takeTables(record, done));
}

function takeTables({ caller, dt = DesignTable, cache_func = [] }: StartRecord, done: () => void): void {
  dt.Init();
  for (const step of [cache_func].flat()) step.call(caller);
  done();
}
