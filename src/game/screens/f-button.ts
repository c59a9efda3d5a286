import * as FGUI from '../../fgui';

/** Base of the game's buttons. */
export class FButton extends FGUI.UIButton {}
