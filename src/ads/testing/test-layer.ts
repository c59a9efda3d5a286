import { stage } from '../../display';
import { clock, type HttpReply, type HttpRequest, http, page } from '../../engine';
import * as W from '../../framework';
import * as Ad from '../index';

interface Request {
  action: string;
  args: unknown[];
  succeed(reply: unknown): void;
  fail(error: unknown): void;
}

/** Requests from the advert layer to the native app; tests reply to them. */
type Requests = Request[];

interface Setup {
  /** The player's saved values. */
  saved?: Record<string, unknown>;
  shell?: boolean;
  options?: Ad.AdOptions;
  /** Defaults to the channel of the native app. */
  channel?: Ad.ChannelClass;
  /** Global variables of the page, such as the platforms' API objects. */
  globals?: Record<string, unknown>;
}

/** Request to a server; tests reply with `answer`. */
interface Sent {
  request: HttpRequest;
  answer(reply: HttpReply): void;
}

/** Starts the advert layer as the game does, with new settings classes and a fake native app. */
export function startLayer({
  saved = {},
  shell = true,
  options,
  channel = Ad.AndroidKs,
  globals = {},
}: Setup = {}) {
  class Param extends Ad.Param {}
  class SwitchM0 extends Ad.SwitchM0 {}
  class Global extends Ad.Global {}
  const requests: Requests = [];
  const exec: Window['JSBridge'] = {
    exec: (succeed, fail, _service, action, args) =>
      requests.push({ action, args, succeed: succeed!, fail: fail! }),
  };
  Object.assign(globalThis, {
    JSBridge: shell ? exec : undefined,
    screenOrientation: 'sensor_portrait',
    document: { querySelector: () => PHONE },
    innerWidth: PHONE.width,
    innerHeight: PHONE.height,
    devicePixelRatio: 1,
  });
  for (const name of pageGlobals) Reflect.deleteProperty(globalThis, name);
  pageGlobals = Object.keys(globals);
  Object.assign(globalThis, globals);
  const sent: Sent[] = [];
  http.send = (request, answer) => sent.push({ request, answer });
  page.offAll();
  stage.offAll();
  page.hidden = false;
  clock.wallClock = () => START;
  clock.begin();
  W.Cache.total_type = saved;
  Object.assign(Ad.Var, FRESH, { _Param: Param, _SwitchM0: SwitchM0, _Global: Global });
  Ad.Event.dispatcher.offAll();
  Ad.init(channel, { touch_video: false, ...options });
  return { requests, sent, Param, SwitchM0, Global, saved };
}

const START = 5000;

/** Sets the time to `time` ms after the start and runs the timers that are due. */
export function passTo(time: number): void {
  clock.wallClock = () => START + time;
  clock.begin();
  clock.runTimers();
}

/** Size of screen and canvas, equal to the stage's: one stage unit is one pixel. */
const PHONE = { width: 640, height: 1138 };

/** Names of the global variables set by the last `startLayer`, which the next one removes. */
let pageGlobals: string[] = [];

const FRESH = { ...Ad.Var };
