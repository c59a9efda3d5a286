import { clock } from '../../engine';
import { switches } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';
import { AdCache } from './ad-cache';
import { countdownText } from './countdown-text';

const SECOND = 1000;
/** Minutes and seconds. */
const CLOCK = 6;
/** Seconds for a point that should have come already. */
const OVERDUE = 20;

/** Stamina that comes back point by point, for games that want it. They start it. */
export class Stamina {
  /** Seconds until the next point. */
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

  /** The time until the next point, or that nothing is missing. `mask` chooses the units. */
  static cd_str(mask = CLOCK, full = '满'): string {
    return isFull() ? full : countdownText(Math.floor(Stamina.time * SECOND), mask);
  }

  static cd_num(): number {
    return isFull() ? 0 : Stamina.time;
  }

  /** Adds what came back while nobody counted. */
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

  /** A second has passed. */
  static refresh(): void {
    if (isFull() || Stamina.time <= 0) return;
    Stamina.time -= 1;
    if (Stamina.time >= 1) return;
    Stamina.time = switches().physical_power_time;
    AdCache.addPhysical(1);
  }
}

const isFull = (): boolean => AdCache.getPhysical() >= switches().physical_power;
