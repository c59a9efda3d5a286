import { clock } from '../../engine';
import * as W from '../../framework';
import { AdCache } from '../cache/ad-cache';
import { call } from '../channel/host-calls';
import { findHostNamed } from '../channel/hosts';
import type { LaunchOptions } from '../channel/launch';
import type { ChannelId } from '../settings/enums';
import { layerState } from '../settings/layer-state';
import { RuntimeFlags } from '../settings/runtime-flags';
import { SAVE_KEYS } from '../settings/save-keys';

/** Flags of the layer that switch the reports on. */
export type ReportFlag = 'show_dyzt' | 'show_wxjlyq';

interface Campaign {
  /** Name of the platform's object on its page. */
  host: string;
  flag: ReportFlag;
  /** Member of the launch link that names the click on an advert, and where it is kept. */
  click: 'clickid' | 'callback';
  savedClick: 'clickId' | 'callback';
}

/** Tells an advertising platform how far the players get whom its adverts brought. */
export abstract class Reporter {
  private ch: object | null = null;

  protected constructor(private readonly campaign: Campaign) {}

  /** Whether the game runs on this platform and reports to it. */
  protected get active(): boolean {
    return this.ch !== null && layerState[this.campaign.flag];
  }

  /** The game's settings classes are not known yet, so the new player is noted on the layer's own. */
  protected start(channel: ChannelId, reportActivation: () => void): void {
    this.ch = findHostNamed(this.campaign.host, channel);
    if (!this.active) return;
    this.reportNextDayOpen();
    if (AdCache.get(SAVE_KEYS.is_old_user)) return;
    RuntimeFlags.is_new_user = true;
    AdCache.set(SAVE_KEYS.is_old_user, 1);
    AdCache.set(SAVE_KEYS.active_time, clock.date());
    reportActivation();
  }

  abstract reportNextDayOpen(): void;

  /** The click that brought the player, now or earlier; null for a player who came by himself. */
  protected findClick(): string | null {
    if (!this.active) return null;
    const { click, savedClick } = this.campaign;
    const fresh = call<LaunchOptions>(this.ch, 'getLaunchOptionsSync')?.query?.[click];
    if (fresh) AdCache.set(savedClick, fresh);
    return (AdCache.get(savedClick) as string) || null;
  }

  protected isReturn(): boolean {
    return W.ICache.checkIsNewDay() && Boolean(AdCache.get(SAVE_KEYS.is_old_user));
  }

  /** Whether the player started the game for the first time today. */
  isToday(): boolean {
    const started = Number(AdCache.get(SAVE_KEYS.active_time));
    return started > 0 && W.isSameDay(started, clock.date());
  }
}
