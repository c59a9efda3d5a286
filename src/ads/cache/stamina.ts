import { clock } from '../../engine';
import { switches } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';
import { AdCache } from './ad-cache';
import { countdownText } from './countdown-text';

const SECOND = 1000;
/** Mask for `countdownText` that selects minutes and seconds. */
const CLOCK = 6;
/** Seconds to wait for the next stamina point if it should have been refilled already. */
const OVERDUE = 20;

/** The player's stamina, which refills point by point. Optional: games that use it call `start`. */
export class Stamina {
  /** Seconds until the next stamina point is refilled. */
  static time = 600;

  static start(): void {
    const isOn = switches().physical_power_swtich;
    if (isOn) {
      Stamina.init();
      Stamina.refresh();
    }
    clock.clearAll(Stamina);
    if (isOn) clock.every(SECOND, Stamina, Stamina.refresh);
  }

  static get(): number {
    return AdCache.getPhysical();
  }

  static add(amount = 1, capped = true): void {
    AdCache.addPhysical(amount, capped);
    Stamina.init();
    Stamina.refresh();
  }

  static dec(): void {
    AdCache.decPhysical(1);
    Stamina.init();
    Stamina.refresh();
  }

  /** Text with the time until the next stamina point, or `full` if stamina is full. `mask` selects the time units. */
  static cd_str(mask = CLOCK, full = '满'): string {
    return isFull() ? full : countdownText(Math.floor(Stamina.time * SECOND), mask);
  }

  static cd_num(): number {
    return isFull() ? 0 : Stamina.time;
  }

  /**
   * Adds the points that have become due since stamina last changed, even if the game was closed meanwhile, and sets
   * the time until the next point.
   */
  static init(): void {
    const period = switches().physical_power_time;
    const passed = Math.floor((clock.wallClock() - Number(AdCache.get(SAVE_KEYS.physical_time))) / SECOND);
    const points = Math.floor(passed / period);
    if (points > 0) AdCache.addPhysical(points);
    Stamina.time = period;
    if (isFull()) return;
    const left = period - (passed - period * points);
    if (left <= 0) Stamina.time = OVERDUE;
    else if (left < period) Stamina.time = left;
  }

  /** Counts down by one second, and adds a stamina point when the time is up. */
  static refresh(): void {
    if (isFull() || Stamina.time <= 0) return;
    Stamina.time -= 1;
    if (Stamina.time >= 1) return;
    Stamina.time = switches().physical_power_time;
    AdCache.addPhysical(1);
  }
}

const isFull = (): boolean => AdCache.getPhysical() >= switches().physical_power;
