import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';
import { HostChannel } from './host-channel';

/** Platforms that keep scores for rankings among friends, and draw those in a place of their own. */
export abstract class OpenDataChannel extends HostChannel {
  openContext: object | null = null;
  /** What the platform tells of the player, as text. */
  userInfo: unknown = null;

  override getOpenContext(): void {
    this.openContext = call<object>(this.ch, 'getOpenDataContext') ?? null;
  }

  override postMessage(msgType?: string | number, score?: unknown): void {
    call(this.openContext, 'postMessage', { userInfo: this.userInfo, msgType, score });
  }

  override setUserCloudStorage(score?: number, key = 'score'): void {
    const value = JSON.stringify(this.cloudRecord({ score, update_time: clock.wallClock() }));
    ask(this.ch, 'setUserCloudStorage', { KVDataList: [{ key, value }] });
  }

  protected cloudRecord(wxgame: object): object {
    return { wxgame, cost_ms: 36_500 };
  }
}
