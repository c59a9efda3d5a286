import { type DisplayNode, stage } from '../../../display';
import { EventDispatcher, type Xy } from '../../../engine';
import * as W from '../../../framework';
import type { UIObject } from '../../../ui';
import { numFixed } from '../../shared/tools/texts';
import { inTurn } from '../../shared/tools/waiting';
import * as buttons from './button-effects';
import * as lists from './lists';
import * as texts from './texts';

/** Aspect ratio (width / height) below which a phone counts as very long. */
const LONG = 0.49;

/** Small helpers for the screens, and the banners to which coins fly. */
export class UiUtils {
  /** Fires "close_agree" when the player accepts the privacy terms. */
  static eventDispatcher: EventDispatcher | null = null;
  static eventDis: EventDispatcher | null = null;
  /** Banners with the player's gold and diamonds on the open screen. Coins and diamonds fly to them. */
  static banner_gold: UIObject | null = null;
  static banner_diamond: UIObject | null = null;

  static init(): void {
    UiUtils.eventDispatcher = new EventDispatcher();
    UiUtils.eventDis = new EventDispatcher();
  }

  /** Takes a 2D object from its pool; `id` is the resource id of its prefab. */
  static getBanner(id: number): DisplayNode | null {
    return W.Mem.getPrefab2D({ id });
  }

  static isX(): boolean {
    const { innerWidth, innerHeight } = window;
    return Math.min(innerWidth, innerHeight) / Math.max(innerWidth, innerHeight) < LONG;
  }

  /** Moves an object down on very long phones. */
  static screenAdaptation(object: UIObject, offset = 100): void {
    if (window.innerWidth / window.innerHeight < LONG) object.y += offset;
  }

  /** Converts stage units to the logical units in which platforms place adverts. */
  static pxTodb(px: number): number {
    return (px * (window.innerWidth / stage.width)) / window.devicePixelRatio;
  }

  /** Makes an object as large as the stage. */
  static setScale(object: UIObject): void {
    object.setSize(stage.width, stage.height);
  }

  static readonly numFixed = numFixed;
  static readonly time2Countdown = texts.secondsCountdown;
  static readonly time3Countdown = texts.minutesCountdown;
  static readonly toGold = texts.shortNumber;
  static readonly toStrGold = String as (n: number) => string;

  static readonly getArrRandomly = lists.getArrRandomly;
  static readonly getRandomArr = lists.getRandomArr;
  static readonly removeSp = lists.removeSp;
  static readonly pushSp = lists.pushSp;
  static readonly pushIndexSp = lists.pushIndexSp;
  static readonly toSync = inTurn;

  /** Squared distance between two points. */
  static pointLength(a: Readonly<Xy>, b: Readonly<Xy>): number {
    return (a.x - b.x) ** 2 + (a.y - b.y) ** 2;
  }

  /** Random whole number between two limits, both included. With one argument the lower limit is 0. */
  static rnd(min: number, max?: number): number {
    const [from, to] = max === undefined ? [0, min] : [min, max];
    return from + Math.floor(Math.random() * (to - from + 1));
  }

  static readonly AddBtnEvent = buttons.AddBtnEvent;
  static readonly OpenUIAnim = buttons.OpenUIAnim;

  /** Loads an object into its pool if needed, then calls `done`, which can take the object from the pool. */
  static getSp(
    id: number,
    sid: number,
    caller: object | null,
    done: (id: number, sid: number) => void,
  ): void {
    const ready = W.Mem.getSP(id, sid);
    if (ready) {
      W.Mem.recoverySP(ready);
      done.call(caller, id, sid);
      return;
    }
    W.Mem.setMenu({ id, sid }, { snc: 1, li: 999 });
    W.Mem.loadPrefabs(W.MEM_LOAD_TYPE.SHOW_NOW, null, () => done.call(caller, id, sid));
  }
}
