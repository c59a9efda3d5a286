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

/** Names of the flags in `layerState` that switch the reports on. */
export type ReportFlag = 'show_dyzt' | 'show_wxjlyq';

interface Campaign {
  /** Name of the global variable with the platform's API object. */
  host: string;
  flag: ReportFlag;
  /** Query parameter that contains the id of the advert click, in links from the platform's adverts. */
  click: 'clickid' | 'callback';
  /** Key under which the id of the advert click is saved. */
  savedClick: 'clickId' | 'callback';
}

/** Reports what players do in the game to the advertising platform whose adverts brought them. */
export abstract class Reporter {
  private ch: object | null = null;

  protected constructor(private readonly campaign: Campaign) {}

  /** Whether the game runs on this reporter's platform and the reports are switched on. */
  protected get active(): boolean {
    return this.ch !== null && layerState[this.campaign.flag];
  }

  /** Reports new players, and those who return on the next day. Doesn't use `flags()`, which may not be set up yet. */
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

  /** Id of the advert click that led to this launch or an earlier one; null if there was none. */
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
