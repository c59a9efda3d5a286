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
  /** Shown, with a coloured label. */
  Color = 4,
}

interface ButtonRule {
  judge: ActionValue;
  s: ButtonState;
  /** Colour of the label, "#rrggbb". */
  tc?: string;
  /** How much lighter it becomes, 0 to 1; below 0 darker. */
  lv?: number;
}

export interface ButtonSettings {
  /** The first rule that holds gives the look; none shows the button. */
  sjs?: ButtonRule[];
  /** The label's own colour. */
  toc?: string;
  /** What a click does while the button is shown. Without it the button's clicks are left alone. */
  msf?: CallRecord;
  /** Asks first: gets a callback, which runs the action when it is given true, and these settings. */
  cmf?: CallRecord;
  /** Runs on each click; with the flag only while the button is not plainly shown. */
  cef?: ActionValue;
  cef_no_show?: boolean;
}

type Label = DisplayNode & { color: string };

const LABEL_NAME = 'name';
const LABEL_COLOR = '#ff0000';

/** Gives a button a look by rules, and a click that goes with it. */
export class ButtonRules {
  /** The click goes by the look that the button has now, until this is called again. */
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

  /** Tells whether the button is plainly shown. */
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

/** Only the first answer counts: asked twice, the action (a purchase) would run twice. */
function onceAgreed(action: CallRecord): (agreed: boolean) => void {
  let answered = false;
  return (agreed) => {
    if (agreed && !answered) ActionRunner.exeIFunc(action);
    answered = true;
  };
}
