import { loader } from '../../engine';
import type { DesignTable } from '../items/design-table';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';

/** How the game goes on from its first screen. */
export interface StartRecord {
  caller: object;
  /** Reader of the design tables. */
  dt: typeof DesignTable;
  /** Name of the Home scene, and whether the game opens it itself. */
  hn: string;
  open_manual?: boolean;
  /** Runs on `caller` once the tables and the player's record are there. */
  cache_func?: () => void;
  /** At the end, and with how far the start has come, 0 to 1. */
  done_func?: () => void;
  pro_func?: (part: number) => void;
}

const BASE_GROUP = 1;

/** Loads the player's tables and the design tables, takes them over and hands on to the game. */
export function loadTables({ caller, dt, cache_func }: StartRecord, done: () => void): void {
  const readTables = () => {
    PlayerCache.Init();
    dt.Init();
    cache_func?.call(caller);
    done();
  };
  ResourceRegistry.ls(BASE_GROUP, {
    fcb: () => loader.load([PlayerCache.tablePath(), dt.tablePath()], readTables),
  });
}
