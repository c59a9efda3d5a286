import * as FGUI from '../../../fgui';
import { ResultFailUI } from './result-fail-ui';
import { ResultWinUI } from './result-win-ui';

/** The end of a level, in every mode. */
export function bindResultScreens(): void {
  FGUI.bind([ResultWinUI, ResultFailUI].map((type) => [type.Path, type]));
}
