import type * as W from '../../framework';
import type { CacheData } from '../data/cache-data';

type Values = Pick<typeof CacheData, 'get' | 'set'>;
type Login = Pick<typeof W.ICache, 'checkIsNewDay' | 'setLoginTime' | 'saveData'>;

/** Gives back what a player gets once a day. The day is told by the last login, so that is stored after. */
export function startDay(values: Values, login: Login): void {
  if (login.checkIsNewDay()) {
    values.set('record_num', 0);
    values.set('free_turn', 1);
    values.set('turn_num', 0);
    // 2: today's check-in is done.
    if (values.get('show_checkin') === 2) values.set('show_checkin', 1);
  }
  login.setLoginTime();
  login.saveData();
}
