import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';
import { HostChannel } from './host-channel';

/** Channel whose platform keeps scores for rankings among friends, and draws the rankings in a separate context. */
export abstract class OpenDataChannel extends HostChannel {
  openContext: object | null = null;
  /** The player's profile from the platform, as text. */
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
