import { type DisplayNode, TextNode } from '../../display';
import { classes, clock, Tween } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';
import { find } from '../nodes/node-search';
import { HudItem, type HudItemRecord } from './hud-item';

/** Any object with a value to show. */
interface Watched {
  val: number;
}

/** Speed at which the bar behind the health bar shrinks after a loss, in full widths per ms. */
const FOLLOWING = 0.0005;
/** The bar behind the health bar is longer by at most this fraction of the full width. */
const AHEAD = 0.1;

/** Health bar with a second bar behind it, which shrinks more slowly: so a loss stays visible for a moment. */
export class HpBarItem extends HudItem {
  static override readonly _n: string = 'HpBarItem';

  /** Duration of the fade-in in ms; 0 for a bar that is always visible. */
  fadeT = 0;
  /** Time in ms from the last change of the value to the fade-out. */
  holdT = 0;
  /** Object whose `val` is the value to show. */
  vsrc: Watched | null = null;
  /** Object whose `val` is the maximum. If null, the maximum is the value that the bar shows first. */
  msrc: Watched | null = null;
  fullW = 0;
  private maxV = 0;
  private lastV = -1;
  private chgT = 0;
  /** True from a change of the value until the fade-out begins. */
  private s = false;
  private leaving = false;
  private bar!: DisplayNode;
  private back!: DisplayNode;
  private txt: TextNode | null = null;

  override _parse(record: HudItemRecord & { fadeT?: number; holdT?: number }): void {
    super._parse(record);
    this.fadeT = (record.fadeT ?? 0) * 1000;
    this.holdT = (record.holdT ?? 0) * 1000;
  }
  override onAwake(): void {
    this.bar = find(this.owner, 'bar')!;
    this.back = find(this.owner, 'BG')!;
    const text = find(this.owner, 'txt');
    this.txt = text instanceof TextNode ? text : null;
    this.fullW = this.bar.width;
  }

  get max(): number {
    return this.maxV;
  }
  set max(value: number) {
    this.maxV = value;
    this.lastV = -1;
  }

  setTxt(value: number, max: number): void {
    if (this.txt) this.txt.text = `${value}/${max}`;
  }

  override onShow(): void {
    this.ft = true;
    this.s = false;
    this.leaving = false;
    if (this.vsrc) {
      const value = this.vsrc.val;
      this.maxV = this.msrc?.val ?? value;
      this.bar.width = this.back.width = this.fullW * this.share(value);
      this.lastV = value;
      this.setTxt(value, this.maxV);
    }
    if (this.fadeT > 0) this.fade(0, false);
  }

  override step(): void {
    if (!this.vsrc || this.leaving) return;
    const value = Math.max(0, this.vsrc.val);
    const share = this.share(value);
    const changed = value !== this.lastV;
    if (changed) {
      this.chgT = clock.now;
      if (this.fadeT > 0 && !this.s) this.fade(1, true);
      this.s = true;
      this.bar.width = this.fullW * share;
      this.lastV = value;
      this.setTxt(value, this.maxV);
    }
    this.moveBack(share, changed);
    if (this.fadeT > 0 && this.s && clock.now - this.chgT > this.holdT) {
      this.s = false;
      this.fade(0, true);
    }
  }

  /** Changes the opacity to 1 or 0; fading out takes twice as long as fading in. */
  fade(alpha: number, animate: boolean, then?: () => void): void {
    const { owner, fadeT } = this;
    Tween.clearAll(owner);
    if (animate) Tween.to(owner, { alpha }, alpha === 1 ? fadeT : 2 * fadeT, null, then);
    else {
      owner.alpha = alpha;
      then?.();
    }
  }

  /** Fades the bar out, then returns it to the pool. Further calls meanwhile do nothing. */
  override toPool(): void {
    if (this.leaving) return;
    this.leaving = true;
    if (this.fadeT > 0) this.fade(0, true, () => super.toPool());
    else super.toPool();
  }

  override R(): void {
    super.R();
    this.vsrc = this.msrc = null;
    this.bar.width = this.back.width = this.fullW;
  }

  private share(value: number): number {
    return this.maxV > 0 ? value / this.maxV : 0;
  }

  private moveBack(share: number, changed: boolean): void {
    const { back, fullW } = this;
    const old = back.width / fullW;
    const isAhead = (old - share) * fullW >= 1;
    back.visible = isAhead || changed;
    if (back.visible) {
      const next = isAhead ? old - FOLLOWING * FrameMeter.delta : share;
      back.width = fullW * Math.min(next, share + AHEAD);
    }
  }
}

classes.register(HpBarItem._n, HpBarItem);
