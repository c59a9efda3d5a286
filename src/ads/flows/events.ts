import { EventDispatcher } from '../../engine';

/** Events of the optional screens before and after a game. Each `close_` event is fired when its screen closes. */
export const AdEvent = {
  dispatcher: new EventDispatcher(),
  close_start_try: 'close_start_try',
  close_agree: 'close_agree',
  close_record: 'close_record',
  close_chest: 'close_chest',
  close_quick_click: 'close_quick_click',
  close_turntable: 'close_turntable',
  show_phy: 'show_phy',
} as const;
