import { clock } from '../../engine';
import * as W from '../../framework';
import type { ChannelId } from '../settings/enums';
import { KsActivationClient } from './report-clients';
import { Reporter } from './reporter';

export enum KsEvent {
  active = 1,
  active_register = 2,
  game_addiction = 143,
}

/** Properties that the platform expects in the report of an engaged player. */
const ENGAGED = {
  key_action_category1: 1,
  key_action_category2: 5,
  key_action_threshold1: 10,
  key_action_threshold2: 9000,
};

class KuaishouReporter extends Reporter {
  constructor() {
    super({ host: 'ks', flag: 'show_dyzt', click: 'callback', savedClick: 'callback' });
  }

  initKszt(channel: ChannelId): void {
    this.start(channel, () => this.ksReport(KsEvent.active));
  }

  ksReport(event_type: KsEvent, event_props?: object): void {
    const callback = this.findClick();
    if (!callback) return;
    KsActivationClient.ksReport({ event_type, event_time: clock.wallClock(), callback, event_props });
  }

  /** Does nothing: the platform has no event for a return on the next day. */
  override reportNextDayOpen(): void {}

  gameAddReport(): void {
    this.ksReport(KsEvent.game_addiction, ENGAGED);
    W.ICache.saveData();
  }
}

export const KsAttribution = new KuaishouReporter();
