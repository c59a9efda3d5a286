import { clock } from '../../engine';
import { AdCache } from '../cache/ad-cache';
import type { ChannelId } from '../settings/enums';
import { switches } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';
import { type ConversionClient, DyConversionClient, WxConversionClient } from './report-clients';
import { Reporter, type ReportFlag } from './reporter';

type ConversionEvent =
  'active' | 'active_register' | 'game_addiction' | 'next_day_open' | 'lt_roi' | 'ltv_roi_7d';

abstract class ConversionReporter extends Reporter {
  constructor(
    host: string,
    flag: ReportFlag,
    private readonly client: ConversionClient,
  ) {
    super({ host, flag, click: 'clickid', savedClick: 'clickId' });
  }

  initDyzt(channel: ChannelId): void {
    this.start(channel, () => this.dyReport('active'));
  }

  /** Reports an event to the advertising platform, but only if an advert click brought the player. */
  dyReport(event_type: ConversionEvent): void {
    const callback = this.findClick();
    if (!callback) return;
    this.client.dyReport({ event_type, context: { ad: { callback } }, timestamp: clock.wallClock() });
  }

  override reportNextDayOpen(): void {
    if (this.isReturn()) this.dyReport('next_day_open');
  }

  /** Counts a watched video. At `game_addiction_num`, reports the player as engaged and returns true. */
  protected countVideo(): boolean {
    const videos = Number(AdCache.get(SAVE_KEYS.click_ad_num)) + 1;
    AdCache.set(SAVE_KEYS.click_ad_num, videos);
    const engaged = videos === switches().game_addiction_num;
    if (engaged) this.dyReport('game_addiction');
    return engaged;
  }
}

class DouyinReporter extends ConversionReporter {
  /** Counts a watched video, but only on the player's first day. */
  gameAddReport(): void {
    if (this.active && this.isToday()) this.countVideo();
  }
}

class WechatReporter extends ConversionReporter {
  /** Counts a watched video. Once the player is reported as engaged, counting starts again at 0. */
  gameAddReport(): void {
    if (this.active && this.countVideo()) AdCache.set(SAVE_KEYS.click_ad_num, 0);
  }
}

export const DyAttribution = new DouyinReporter('tt', 'show_dyzt', DyConversionClient);
export const WxAttribution = new WechatReporter('wx', 'show_wxjlyq', WxConversionClient);
