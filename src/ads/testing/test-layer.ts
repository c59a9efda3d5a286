import { clock, page } from '../../engine';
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
}

/** Starts the layer as the game does, with settings classes and a shell of the test's own. */
export function startLayer({ saved = {}, shell = true, options }: Setup = {}) {
  class Param extends Ad.Param {}
  class SwitchM0 extends Ad.SwitchM0 {}
  class Global extends Ad.Global {}
  const requests: Requests = [];
  const exec: Window['JSBridge'] = {
    exec: (succeed, fail, _service, action, args) =>
      requests.push({ action, args, succeed: succeed!, fail: fail! }),
  };
  Object.assign(globalThis, { JSBridge: shell ? exec : undefined, screenOrientation: 'sensor_portrait' });
  page.offAll();
  page.hidden = false;
  clock.wallClock = () => 5000;
  W.Cache.total_type = saved;
  Object.assign(Ad.Var, FRESH, { _Param: Param, _SwitchM0: SwitchM0, _Global: Global });
  Ad.Event.dispatcher.offAll();
  Ad.init(Ad.AndroidKs, options);
  return { requests, Param, SwitchM0, Global, saved };
}

const FRESH = { ...Ad.Var };
