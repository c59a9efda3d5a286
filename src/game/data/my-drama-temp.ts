import * as W from '../../framework';
import { CacheData } from './cache-data';
import { RoleTemp, TowerTemp, WarTemp } from './design-rows';

/** After the last level of a table, levels are random rows from this one to the last. */
const FIRST_REPEATED_ROW = 3;
/** Resource ids of the finish areas' skies: this number plus the area's number. */
const SKIES = 3501;

/** Table row of a Home level. The static members of this class read all design tables. */
export class MyDramaTemp extends W.DramaTemp {
  static ROLE_TEMP_KEY = 'role_temp';
  static WAR_TEMP_KEY = 'war_temp';
  static TOWER_TEMP_KEY = 'tower_temp';
  /** Melee soldiers of the merge levels 1 to 14, then the ranged ones. The first row of every design table is empty. */
  static role_temp_list: RoleTemp[] = [];
  static war_temp_list: WarTemp[] = [];
  static tower_temp_list: TowerTemp[] = [];

  /** Level name. */
  aaa = '';
  id = 0;
  /** Resource id of the level's 3D layout. */
  rid = 0;
  /** Index of the ground to show in the backdrop; the other grounds are hidden. */
  gr = 0;
  /** Index of the finish area to show; the others are hidden. */
  fin = 0;
  way = 0;
  /** Melee enemies at the finish are picked from these rows of the soldier table: first and last, as texts. */
  fl?: string[];
  /** First and last row for the ranged enemies, as texts. Add 14 to both, as 14 melee soldiers come before them. */
  bl?: string[];
  /** How many melee and how many ranged enemies stand at the finish, as texts. */
  enum?: string[];

  /** Resource id of the sky; 0 keeps the scene's default sky. */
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

  /** Table row of a Home level. After the last level, every call returns a random row: keep it for the whole level. */
  static getDramaTemp(grade: number): MyDramaTemp {
    return levelRow(W.DramaTemp.list as MyDramaTemp[], W.ICache.getGrade(), grade);
  }

  /** Table row of a War level. After the last level in the table, every call returns a random row. */
  static getWarTemp(grade: number): WarTemp {
    return levelRow(MyDramaTemp.war_temp_list, CacheData.getWarGrade(), grade);
  }

  /** Table row of a Tower level. After the last level in the table, every call returns a random row. */
  static getTowerTemp(grade: number): TowerTemp {
    return levelRow(MyDramaTemp.tower_temp_list, CacheData.getTowerGrade(), grade);
  }

  /** Finds a soldier's table row by the resource id of his model; undefined if no soldier has this model. */
  static getRoleTemp(rid: number | string): RoleTemp | undefined {
    return MyDramaTemp.role_temp_list.find((role) => role.rid === Number(rid));
  }
}

/** Parses a text such as "[2,4]". */
const readPair = (text: unknown): string[] | undefined =>
  text ? String(text).replace(/[[\]]/g, '').split(',') : undefined;

/** Table row of the level `grade`, or a random one if the player has already reached a level after the last row. */
function levelRow<Row>(rows: readonly Row[], reached: number, grade: number): Row {
  const last = rows.length - 1;
  return rows[reached > last ? W.Ran.int(last, FIRST_REPEATED_ROW) : grade];
}
