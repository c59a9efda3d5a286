import { ScreenBinders } from '../../screens/screen-binders';
import { resultScreen } from './result-screen';

/** Ends a won level and opens the next one. */
export class ResultWinUI extends resultScreen(ScreenBinders.ResultWin.ResultWinUI, true) {}
