import * as FGUI from '../../../fgui';
import { ResultFailUI } from './result-fail-ui';
import { ResultWinUI } from './result-win-ui';

/** Links the classes of the result screens, which all modes share, to their layouts. */
export function bindResultScreens(): void {
  FGUI.bind([ResultWinUI, ResultFailUI].map((type) => [type.Path, type]));
}
