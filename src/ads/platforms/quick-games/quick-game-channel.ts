import { clock } from '../../../engine';
import type { Answer } from '../../channel/empty-operations';
import { call } from '../../channel/host-calls';
import { hearOnce, makeAdvert } from '../shared/adverts';
import { HostChannel } from '../shared/host-channel';
import { askFor, wholeReply } from '../shared/host-services';

/** Content of a native advert, as sent by the platform. */
export interface NativeContent {
  adId: unknown;
}

/** Base class of the channels for phone makers' own game platforms. */
export abstract class QuickGameChannel extends HostChannel {
  videoId = '';
  insertId = '';
  nativeId: string[] = [];
  customId: string[] = [];
  /** Time of the last full-screen advert, in ms. */
  interstitial_time = 0;
  nativeId_time = 0;
  override adContent: NativeContent | null = null;
  /** Minimum time between two requests for native adverts, in ms. */
  protected readonly nativeRest: number = 5000;

  /** Options that name an advert unit in the platform's calls. */
  protected unit(id: string | undefined): Record<string, unknown> {
    return { adUnitId: id };
  }

  // Native adverts: the game draws them itself, and reports views and clicks to the platform.

  override createNativeAd(answer?: Answer): void {
    const [id] = this.nativeId;
    const now = clock.wallClock();
    if (!this.ch || !id || now - this.nativeId_time < this.nativeRest) return;
    this.nativeId_time = now;
    this.nativeAd = makeAdvert(this.ch, 'createNativeAd', this.unit(id));
    hearOnce(this.nativeAd, 'Load', ({ adList }: { adList?: NativeContent[] }) => {
      this.adContent = adList?.[0] ?? null;
      answer?.(this.adContent);
    });
    call(this.nativeAd, 'load');
  }

  override showNativeAd(_answer?: Answer): void {
    this.reportNative('reportAdShow');
  }

  override clickNativeAd(): void {
    this.reportNative('reportAdClick');
  }

  override destroyNativeAd(): void {
    call(this.nativeAd, 'destroy');
    this.nativeAd = null;
  }

  protected reportNative(report: 'reportAdShow' | 'reportAdClick'): void {
    if (this.adContent) call(this.nativeAd, report, { adId: String(this.adContent.adId) });
  }

  override hideCustomAd(): void {
    call(this.customAd, 'hide');
  }

  override hasShortcutInstalled(answer?: Answer): void {
    askFor(this.ch, 'hasShortcutInstalled', wholeReply, answer);
  }

  override exitApplication(): void {
    call(this.ch, 'exitApplication');
  }
}
