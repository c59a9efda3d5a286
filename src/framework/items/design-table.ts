import { loader } from '../../engine';
import { PlayerCache } from '../save/player-cache';
import { toNumber } from '../save/stored-values';

export type DesignRow = Record<string, number | string>;

const TABLE_FOLDER = 'data/';
const TABLE_FILE = 'design_tables.json';
const DRAMA_TEMP_KEY = 'drama_temp';

interface DesignTableOptions {
  TABLE_FOLDER?: string;
  TABLE_FILE?: string;
  DRAMA_TEMP_KEY?: string;
  cacheClass?: typeof PlayerCache;
}

/**
 * Row of the main table in the game's design file; subclasses can add columns. The tables are stored on `DesignTable`
 * itself, even if its static methods are called on a subclass.
 */
export class DesignTable {
  static TABLE_FOLDER = TABLE_FOLDER;
  static TABLE_FILE = TABLE_FILE;
  static DRAMA_TEMP_KEY = DRAMA_TEMP_KEY;
  static _C = PlayerCache;
  static tableJson: Record<string, DesignRow[]> = {};
  /** Rows of the main table by level; entry 0 is empty. */
  static list: DesignTable[] = [];

  gh = 0;
  fh = 0;
  nm = '';

  static setTableFile(name: string): void {
    DesignTable.TABLE_FILE = name;
  }

  static tablePath(): string {
    return DesignTable.TABLE_FOLDER + DesignTable.TABLE_FILE;
  }

  static creatByJson(row: DesignRow, type: new () => DesignTable = DesignTable): DesignTable {
    const made = new type();
    made.gh = toNumber(row.gh);
    made.fh = toNumber(row.fh);
    made.nm = String(row.nm ?? '');
    return made;
  }

  /** Reads the loaded design file. The main table's rows become instances of the class on which `Init` is called. */
  static Init(options?: DesignTableOptions): void {
    if (options) {
      DesignTable.TABLE_FOLDER = options.TABLE_FOLDER ?? TABLE_FOLDER;
      DesignTable.TABLE_FILE = options.TABLE_FILE ?? TABLE_FILE;
      DesignTable.DRAMA_TEMP_KEY = options.DRAMA_TEMP_KEY ?? DRAMA_TEMP_KEY;
      DesignTable._C = options.cacheClass ?? PlayerCache;
    }
    DesignTable.tableJson = loader.get(DesignTable.tablePath()) as Record<string, DesignRow[]>;
    DesignTable.list = DesignTable.InitCell(DesignTable.DRAMA_TEMP_KEY, (row) => this.creatByJson(row));
  }

  static InitCell<Row>(key: string, make: (row: DesignRow) => Row): Row[] {
    return DesignTable.tableJson[key].map((row) => make(row));
  }

  /** Row of the main table for a level; beyond the table's end, its last row. */
  static Get(index: number): DesignTable | undefined {
    return DesignTable.list[Math.min(index, DesignTable.list.length - 1)];
  }

  static getCurrent(): DesignTable | undefined {
    return DesignTable.Get(toNumber(DesignTable._C.get('grade')));
  }
}
