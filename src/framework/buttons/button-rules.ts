import type { DisplayNode } from '../../display';
import { ActionRunner, type ActionValue, type CallRecord } from '../frame/action-value';
import { find } from '../nodes/node-search';
import { Colors } from '../numbers/colors';
import { SoundFacade } from '../resources/sound-facade';

export enum ButtonState {
  Show = 0,
  Hide = 1,
  Dark = 2,
  Gray = 3,
  /** Visible, with a coloured label. */
  Color = 4,
}

interface ButtonRule {
  judge: ActionValue;
  s: ButtonState;
  /** Colour of the label in the state `Color`, as "#rrggbb"; red if missing. */
  tc?: string;
  /** Change of brightness in the state `Dark`, from -1 (black) to 1 (white); -0.5 if missing. */
  lv?: number;
}

export interface ButtonSettings {
  /** Rules for the button's look: the first whose `judge` is true applies. If none is true, the button looks normal. */
  sjs?: ButtonRule[];
  /** Normal colour of the label. */
  toc?: string;
  /** Action of a click while the button is in the state `Show`. If missing, no click handler is set. */
  msf?: CallRecord;
  /** Asks the player to confirm `msf`. Arguments: a callback for the answer (true: agreed), and these settings. */
  cmf?: CallRecord;
  /** Runs on each click, after `msf`; with `cef_no_show`, only while the button isn't in the state `Show`. */
  cef?: ActionValue;
  cef_no_show?: boolean;
}

type Label = DisplayNode & { color: string };

const LABEL_NAME = 'name';
const LABEL_COLOR = '#ff0000';

/** Chooses by rules how a button looks and what a click on it does. */
export class ButtonRules {
  /** Sets the look and the click handler by the current result of the rules. Call again when it may have changed. */
  static set(button: DisplayNode, settings: ButtonSettings): void {
    settings.toc ??= ButtonRules.getNameSP(button)?.color;
    const isShown = ButtonRules.refreshStyle(button, settings);
    const { msf, cmf, cef, cef_no_show } = settings;
    if (!msf) return;
    SoundFacade.setOnClick(button, msf.caller ?? null, () => {
      if (isShown && cmf) ActionRunner.exeIFunc(cmf, onceAgreed(msf), settings);
      else if (isShown) ActionRunner.exeIFunc(msf);
      if (!(cef_no_show && isShown)) ActionRunner.exe(cef);
    });
  }

  /** Applies the look that the rules give now. Returns true if the button is in the state `Show`. */
  static refreshStyle(button: DisplayNode, settings: ButtonSettings): boolean {
    settings.sjs ??= [{ judge: true, s: ButtonState.Show }];
    const rule = settings.sjs.find(({ judge }) => ActionRunner.exe(judge));
    const state = rule?.s ?? ButtonState.Show;
    button.visible = state !== ButtonState.Hide;
    if (state === ButtonState.Dark) Colors.lighting(button, rule?.lv);
    else if (state === ButtonState.Gray) Colors.graying(button);
    else button.filters = [];
    const label = ButtonRules.getNameSP(button);
    if (label) {
      if (state === ButtonState.Color) label.color = rule?.tc ?? LABEL_COLOR;
      else label.color = settings.toc ?? label.color;
    }
    return state === ButtonState.Show;
  }

  static getNameSP(button: DisplayNode): Label | null {
    return find(button, LABEL_NAME) as Label | null;
  }
}

/** Callback that runs the action at most once: a second call could repeat a purchase. */
function onceAgreed(action: CallRecord): (agreed: boolean) => void {
  let answered = false;
  return (agreed) => {
    if (agreed && !answered) ActionRunner.exeIFunc(action);
    answered = true;
  };
}
