import { ConditionWatch } from '../items/condition-watch';
import { EquipBox } from '../items/equip-box';
import { ItemBox } from '../items/item-box';
import { ItemCondition } from '../items/item-condition';
import { AchieveTask } from '../tasks/achieve-task';
import { CheckinTask } from '../tasks/checkin-task';
import { DailyTask } from '../tasks/daily-task';
import { InviteTask } from '../tasks/invite-task';
import { LevelTask } from '../tasks/level-task';
import { TargetTask } from '../tasks/target-task';
import { TaskBox } from '../tasks/task-box';
import type { PlayerCache } from './player-cache';
import type { PlayerTables } from './player-tables';

/** Classes for the player's items, tasks, equipment and conditions. They get the tables once the save is restored. */
const BOXES = { ItemBox, TaskBox, EquipBox, ConditionWatch };
/** Classes with the rules for items and tasks. */
const RULES = { ItemCondition, AchieveTask, CheckinTask, DailyTask, InviteTask, TargetTask, LevelTask };
const CLASSES = { ...BOXES, ...RULES };

type Classes = typeof CLASSES;

/** Static fields of `PlayerCache` with the classes for items and tasks: `_ItemBox` contains `ItemBox`, and so on. */
export type Links = { [Name in keyof Classes as `_${Name}`]: Classes[Name] };

/** Options of `PlayerCache.Init` for a game's own classes: `class_ItemBox` replaces `ItemBox`, and so on. */
export type ClassOptions = { [Name in keyof Classes as `class_${Name}`]?: Classes[Name] };

export function linkClasses(cache: typeof PlayerCache, options: ClassOptions = {}): void {
  const replacements: Record<string, unknown> = { ...options };
  for (const [name, type] of Object.entries(CLASSES)) {
    Object.assign(cache, { [`_${name}`]: replacements[`class_${name}`] ?? type });
  }
  const links = cache as unknown as Links;
  for (const name of Object.keys(RULES) as (keyof typeof RULES)[]) links[`_${name}`].load(cache);
}

export function loadBoxes(cache: typeof PlayerCache, tables: PlayerTables): void {
  const links = cache as unknown as Links;
  for (const name of Object.keys(BOXES) as (keyof typeof BOXES)[]) links[`_${name}`].load(tables, cache);
}
