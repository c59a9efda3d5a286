import { flags } from '../settings/layer-state';
import type { SystemInfo } from '../settings/system-info';

/** How the player came into the game, as the platforms tell it at the launch and at each return. */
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

/** Platforms send scenes as numbers or as texts, "021036" among them. */
export function isValue(sent: unknown, value: number): boolean {
  return sent !== null && sent !== undefined && Number(sent) === value;
}

/** Notes the ways in that the game pays for. `feedScenes` are the feed cards that count. */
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

/** Keeps how the game was launched. */
export function keepLaunch(db: SystemInfo, launch: LaunchOptions): void {
  const referrerInfo = launch.referrerInfo ?? {};
  db.launchOption = { ...launch, referrerInfo };
  db.sourceScene = launch.scene ?? null;
  db.sourceAppId = (launch.query?.source_appid as string | undefined) ?? referrerInfo.appId ?? null;
}
