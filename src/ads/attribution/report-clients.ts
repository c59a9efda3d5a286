import { http } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import { param } from '../settings/layer-state';

interface ReportRequest {
  data?: object;
  success?: (body: string) => void;
  error?: (status: number) => void;
}

/** Sends reports to an advertising platform. A failed report isn't sent again. */
class ReportClient {
  protected readonly method: string = 'POST';

  constructor(private readonly address: () => string) {}

  get api_url(): string {
    return this.address();
  }

  post({ data, success, error }: ReportRequest): void {
    if (!data) return;
    const { method } = this;
    const headers = { 'content-type': 'application/json' };
    http.send({ url: this.addressFor(data), method, headers, body: JSON.stringify(data) }, (reply) => {
      if (reply.status === 200) success?.(reply.body);
      else error?.(reply.status);
    });
  }

  /** Sends details of the player, for platforms that need them before the reports. */
  login(record: object, success?: (body: string) => void): void {
    const scene = MainChannel.mainCH.db.sourceScene;
    this.post({ data: { ...record, gid: param().YW.APPID, scene }, success });
  }

  protected addressFor(_data: object): string {
    return this.api_url;
  }
}

export class ConversionClient extends ReportClient {
  dyReport(record: object): void {
    this.post({ data: record });
  }
}

/** Sends each event as query parameters of the URL. */
class KuaishouClient extends ReportClient {
  protected override readonly method = 'GET';

  ksReport(record: object): void {
    this.post({ data: record });
  }

  protected override addressFor(data: Record<string, unknown>): string {
    const query = ['event_type', 'event_time', 'callback'].map((key) => `${key}=${encodeOnce(data[key])}`);
    return `${this.api_url}?${query.join('&')}`;
  }
}

/**
 * Encodes a value for a URL. Parts that are encoded already, as in click ids from launch links, stay as they are.
 * Unpaired surrogates can't be encoded and are removed.
 */
function encodeOnce(value: unknown): string {
  const text = String(value).replace(/\p{Surrogate}/gu, '');
  return encodeURIComponent(text).replace(/%25([\da-f]{2})/gi, '%$1');
}

export const DyConversionClient = new ConversionClient(() => param().TT.conversionUrl);
export const WxConversionClient = new ConversionClient(() => param().Wx.conversionUrl);
export const KsActivationClient = new KuaishouClient(() => param().Ks.activationUrl);
