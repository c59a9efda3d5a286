import * as W from '../../framework';
import { CacheData } from './cache-data';
import { RoleTemp, TowerTemp, WarTemp } from './design-rows';

/** Levels past the end of a table are drawn from this row to the last. */
const FIRST_REPEATED_ROW = 3;
/** Finish areas of their own have a sky of their own: this number and theirs. */
const SKIES = 3501;

/** A level of the runner mode and, as statics, the reader of all design tables. */
export class MyDramaTemp extends W.DramaTemp {
  static ROLE_TEMP_KEY = 'role_temp';
  static WAR_TEMP_KEY = 'war_temp';
  static TOWER_TEMP_KEY = 'tower_temp';
  /** Near soldiers of the merge levels 1 to 14, then the far ones; entry 0 is empty, as in every list. */
  static role_temp_list: RoleTemp[] = [];
  static war_temp_list: WarTemp[] = [];
  static tower_temp_list: TowerTemp[] = [];

  /** Level name. */
  aaa = '';
  id = 0;
  /** Resource id of the layout. */
  rid = 0;
  /** Ground: index of the only child of the backdrop that stays active. */
  gr = 0;
  /** Finish area: index of the only active child. */
  fin = 0;
  way = 0;
  /** First and last row of the near soldiers that may stand at the finish, as texts. */
  fl?: string[];
  /** The same for the far soldiers, counted from row 14. */
  bl?: string[];
  /** How many of each stand there. */
  enum?: string[];

  /** Resource id of the sky; 0 leaves the scene its own. */
  get sky(): number {
    return this.fin > 0 ? SKIES + this.fin : 0;
  }

  static override creatByJson(row: W.DesignRow): MyDramaTemp {
    const level = super.creatByJson(row, MyDramaTemp) as MyDramaTemp;
    level.aaa = level.nm;
    level.id = Number(row.id);
    level.rid = Number(row.rid);
    level.gr = Number(row.gr);
    level.fin = Number(row.fin);
    level.way = Number(row.way);
    level.fl = readPair(row.fl);
    level.bl = readPair(row.bl);
    level.enum = readPair(row.enum);
    return level;
  }

  static override Init(): void {
    super.Init();
    MyDramaTemp.role_temp_list = MyDramaTemp.InitCell(MyDramaTemp.ROLE_TEMP_KEY, RoleTemp.creatByJson);
    MyDramaTemp.war_temp_list = MyDramaTemp.InitCell(MyDramaTemp.WAR_TEMP_KEY, WarTemp.creatByJson);
    MyDramaTemp.tower_temp_list = MyDramaTemp.InitCell(MyDramaTemp.TOWER_TEMP_KEY, TowerTemp.creatByJson);
  }

  static override Get(index: number): MyDramaTemp | undefined {
    return super.Get(index) as MyDramaTemp | undefined;
  }

  /** Row of a runner level. Past the end each call draws anew: keep the row for the whole level. */
  static getDramaTemp(grade: number): MyDramaTemp {
    return levelRow(W.DramaTemp.list as MyDramaTemp[], W.ICache.getGrade(), grade);
  }

  /** The same for the War mode. */
  static getWarTemp(grade: number): WarTemp {
    return levelRow(MyDramaTemp.war_temp_list, CacheData.getWarGrade(), grade);
  }

  /** The same for the Tower mode. */
  static getTowerTemp(grade: number): TowerTemp {
    return levelRow(MyDramaTemp.tower_temp_list, CacheData.getTowerGrade(), grade);
  }

  /** Soldier of a model; nothing past the highest merge level. */
  static getRoleTemp(rid: number | string): RoleTemp | undefined {
    return MyDramaTemp.role_temp_list.find((role) => role.rid === Number(rid));
  }
}

/** "[2,4]" */
const readPair = (text: unknown): string[] | undefined =>
  text ? String(text).replace(/[[\]]/g, '').split(',') : undefined;

/** The level that the player has reached decides whether the table has ended, whatever level is asked for. */
function levelRow<Row>(rows: readonly Row[], reached: number, grade: number): Row {
  const last = rows.length - 1;
  return rows[reached > last ? W.Ran.int(last, FIRST_REPEATED_ROW) : grade];
}
