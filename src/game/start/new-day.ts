import type * as W from '../../framework';
import type { CacheData } from '../data/cache-data';

type Values = Pick<typeof CacheData, 'get' | 'set'>;
type Login = Pick<typeof W.ICache, 'checkIsNewDay' | 'setLoginTime' | 'saveData'>;

/** Resets the daily limits and gifts if the last login was on another day, then stores the new login. */
export function startDay(values: Values, login: Login): void {
  if (login.checkIsNewDay()) {
    values.set('record_num', 0);
    values.set('free_turn', 1);
    values.set('turn_num', 0);
    // The value 2 marks the daily check-in as done; 1 makes it available again.
    if (values.get('show_checkin') === 2) values.set('show_checkin', 1);
  }
  login.setLoginTime();
  login.saveData();
}
