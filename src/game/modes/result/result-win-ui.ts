import { ScreenBinders } from '../../screens/screen-binders';
import { resultScreen } from './result-screen';

/** Result screen after a won level. When it closes, the next level is built. */
export class ResultWinUI extends resultScreen(ScreenBinders.ResultWin.ResultWinUI, true) {}
