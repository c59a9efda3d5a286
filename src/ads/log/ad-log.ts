import { clock, loader } from '../../engine';
import * as W from '../../framework';
import type { ChannelBase } from '../channel/channel-base';
import { call } from '../channel/host-calls';
import { MainChannel } from '../channel/main-channel';
import { layerState, param } from '../settings/layer-state';
import { toLogText } from './log-text';
import { loggedHost } from './logged-host';

type Level = 'error' | 'warn' | 'info';
type Listener = (event?: unknown) => void;

const LOADED = clock.wallClock();
const MEGABYTE = 1024 * 1024;

let gameLog: object | null = null;
let realtimeLog: object | null = null;
/** The platform's API object, wrapped to log failed calls. */
let watched: object | null = null;

/**
 * Sends errors on players' phones to the platform's log service. Optional: games that use it call `init` after starting
 * the advert layer. A listener that is set to null before `init` is off.
 */
export class AdLog {
  static globalErrorListener: Listener | null = (event) => AdLog.error('global', event);

  static rejectionErrorListener: Listener | null = (event) =>
    AdLog.error('unhandledrejection', (event as { reason?: unknown } | undefined)?.reason ?? event ?? 'null');

  static loaderErrorListener: ((url: string) => void) | null = (url) => AdLog.error('loader', url);

  static memoryWarningListener: Listener | null = (warning) =>
    AdLog.warn('memorywarning', memoryRecord(warning));

  /** Replaces `console.error` if set. */
  static consoleErrorListener: Listener | null = null;

  /** Wraps the platform's API object so that every failed call is logged. */
  static chTryCatchErrorListener: ((channel: ChannelBase, host: object | null) => void) | null = (
    channel,
    host,
  ) => {
    if (typeof host !== 'object' || host === null || host === watched) return;
    watched = loggedHost(host, AdLog);
    channel.ch = watched;
  };

  /** Called with every uncaught error and unhandled promise rejection, before it is logged. */
  static onErrorCallback: Listener | null = null;

  static error(key: string, value: unknown): void {
    write('error', key, value);
  }

  static warn(key: string, value: unknown): void {
    write('warn', key, value);
  }

  static info(key: string, value: unknown): void {
    write('info', key, value);
  }

  static init(): void {
    const channel = MainChannel.mainCH;
    if (!channel || !findManager(channel)) return;
    hear('error', AdLog.globalErrorListener, (heard) => channel.onError(heard));
    hear('unhandledrejection', AdLog.rejectionErrorListener, (heard) => channel.onUnhandledRejection(heard));
    if (AdLog.loaderErrorListener) loader.failed = AdLog.loaderErrorListener;
    if (AdLog.memoryWarningListener) channel.onMemoryWarning(AdLog.memoryWarningListener);
    if (AdLog.consoleErrorListener) console.error = AdLog.consoleErrorListener;
    AdLog.chTryCatchErrorListener?.(channel, channel.ch);
  }
}

/** Gets the platform's game log, or else its realtime log. Returns false if it has neither. */
function findManager(channel: ChannelBase): boolean {
  const ignore = () => {};
  gameLog ??= channel.getGameLogManager({
    commonInfo: commonInfo(),
    debug: true,
    success: ignore,
    fail: ignore,
  });
  if (!gameLog) realtimeLog ??= channel.getRealtimeLogManager({ syncToConsole: layerState.DebugWhite1 });
  return Boolean(gameLog || realtimeLog);
}

/** Registers a listener for an error event on both the platform and the web page, as either may report the error. */
function hear(event: string, listener: Listener | null, register: (heard: Listener) => void): void {
  if (!listener) return;
  const heard: Listener = (error) => {
    AdLog.onErrorCallback?.(error);
    listener(error);
  };
  register(heard);
  call(globalThis, 'addEventListener', event, heard);
}

function write(level: Level, key: string, value: unknown): void {
  if (gameLog) call(gameLog, 'log', { level, key, value: toLogText(value) });
  else if (realtimeLog) call(realtimeLog, level, { ...commonInfo(), value: `${key}:${toLogText(value)}` });
}

/** Details of the build, for the log entries. */
function commonInfo(): object {
  const { DebugSwitch0, DebugSwitch1, DebugWhite0, DebugWhite1 } = layerState;
  return {
    WVer: W.Mem.v,
    AdVer: param().YW.GAME_VERSION,
    n: W.M2.p.n,
    debug: DebugSwitch0 || DebugSwitch1 || DebugWhite0 || DebugWhite1,
  };
}

function memoryRecord(warning: unknown): object {
  const { memory } = performance as { memory?: { usedJSHeapSize: number } };
  const seconds = Math.floor((clock.wallClock() - LOADED) / 1000);
  return {
    ...(typeof warning === 'object' ? warning : { res: warning }),
    // Browsers don't report GPU memory.
    gpuMemory: megabytes(undefined),
    cpuMemory: megabytes(memory?.usedJSHeapSize),
    duration: `${Math.floor(seconds / 60)}m${seconds % 60}s`,
    grade: W.ICache.getGrade(),
  };
}

const megabytes = (bytes = Number.NaN): string => String(Math.floor((bytes / MEGABYTE) * 100) / 100);
