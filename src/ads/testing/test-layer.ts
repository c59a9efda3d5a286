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

/** What the layer sent to the phone app; a test answers when and how it likes. */
type Requests = Request[];

interface Setup {
  /** Saved values of the player. */
  saved?: Record<string, unknown>;
  shell?: boolean;
  options?: Ad.AdOptions;
  /** The phone app's, if not given. */
  channel?: Ad.ChannelClass;
  /** What the page around the game offers: platforms' objects by their names. */
  globals?: Record<string, unknown>;
}

/** What went to servers; a test answers when and how it likes. */
interface Sent {
  request: HttpRequest;
  answer(reply: HttpReply): void;
}

/** Starts the layer as the game does, with settings classes and a shell of the test's own. */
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

/** Runs what is due so many milliseconds after the start. */
export function passTo(time: number): void {
  clock.wallClock = () => START + time;
  clock.begin();
  clock.runTimers();
}

/** Screen and canvas: as large as the design, so a unit is a pixel. */
const PHONE = { width: 640, height: 1138 };

/** Left by the last start. */
let pageGlobals: string[] = [];

const FRESH = { ...Ad.Var };
