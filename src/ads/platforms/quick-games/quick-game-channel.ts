import { clock } from '../../../engine';
import type { Answer } from '../../channel/empty-operations';
import { call } from '../../channel/host-calls';
import { hearOnce, makeAdvert } from '../shared/adverts';
import { HostChannel } from '../shared/host-channel';
import { askFor, wholeReply } from '../shared/host-services';

/** A native advert as the platform lists it. */
export interface NativeContent {
  adId: unknown;
}

/** What the phone makers' own runtimes have in common. */
export abstract class QuickGameChannel extends HostChannel {
  videoId = '';
  insertId = '';
  nativeId: string[] = [];
  customId: string[] = [];
  /** Of the last full-screen advert. */
  interstitial_time = 0;
  nativeId_time = 0;
  override adContent: NativeContent | null = null;
  /** Milliseconds between two requests for native adverts. */
  protected readonly nativeRest: number = 5000;

  /** How the platform's calls name an advert unit. */
  protected unit(id: string | undefined): Record<string, unknown> {
    return { adUnitId: id };
  }

  // Native adverts: the game draws them itself and reports what becomes of them.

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
