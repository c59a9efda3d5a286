import { EventDispatcher } from '../../engine';

/** Tells that an extra step between two screens has closed. Apart from the screens' own dispatchers. */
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
