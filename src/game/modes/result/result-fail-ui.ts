import * as W from '../../../framework';
import { ScreenBinders } from '../../screens/screen-binders';
import { resultScreen } from './result-screen';

const FAIL_SOUND = 50003;

/** Result screen after a lost level. When it closes, the same level is built again. */
export class ResultFailUI extends resultScreen(ScreenBinders.ResultFail.ResultFailUI, false) {
  override onConstruct(): void {
    super.onConstruct();
    W.Sound.playSound(FAIL_SOUND, 1);
  }
}
