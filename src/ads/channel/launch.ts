import { flags } from '../settings/layer-state';
import type { SystemInfo } from '../settings/system-info';

/** How the player opened the game, as reported by the platform at the launch and at each return. */
export interface Entry {
  scene?: string | number;
  from?: string;
  query?: Record<string, unknown> | null;
}

export interface LaunchOptions extends Entry {
  referrerInfo?: { appId?: string } | null;
}

const SIDEBAR = 21036;
const SHORTCUT = 21020;
const MY_MINI_PROGRAMS = 1104;
const WX_SHORTCUT = 1023;

/** Whether a platform sent this value, either as a number or as text such as "021036". */
export function isValue(sent: unknown, value: number): boolean {
  return sent !== null && sent !== undefined && Number(sent) === value;
}

/**
 * Sets a flag for each reward that the player earns by the way he opened the game, such as from the platform's sidebar.
 * `feedScenes` lists the values of the link's parameter `feed_game_scene` that earn the feed reward.
 */
export function grantEntryAwards({ scene, from, query }: Entry, feedScenes: readonly number[]): void {
  const global = flags();
  if (from === 'sidebar_new' || isValue(scene, SIDEBAR) || isValue(query?.scene, SIDEBAR)) {
    global.is_navigate_award = true;
  }
  if (isValue(scene, SHORTCUT)) global.is_shortcut_award = true;
  if (isValue(scene, MY_MINI_PROGRAMS)) global.is_my_mini_award = true;
  if (isValue(scene, WX_SHORTCUT)) global.is_shortcut_award_wx = true;
  if (feedScenes.some((each) => isValue(query?.feed_game_scene, each))) global.is_feed_award = true;
}

/** Stores the launch options in `db`, with the entry point (`scene`) and the id of the app the player came from. */
export function keepLaunch(db: SystemInfo, launch: LaunchOptions): void {
  const referrerInfo = launch.referrerInfo ?? {};
  db.launchOption = { ...launch, referrerInfo };
  db.sourceScene = launch.scene ?? null;
  db.sourceAppId = (launch.query?.source_appid as string | undefined) ?? referrerInfo.appId ?? null;
}
