import { sounds } from '../../../engine';
import * as FGUI from '../../../fgui';
import type { UIButton } from '../../../ui';
import { Global } from '../../settings/global';
import { playModeMusic } from '../../shared/mode-music';
import { openOver } from '../open-over';
import { ScreenBinders } from '../screen-binders';

/** Settings: sound, vibration, and a button for the privacy terms. */
export class SettingUI extends ScreenBinders.Setting.SettingUI {
  override onConstruct(): void {
    super.onConstruct();
    FGUI.onClick(this.btn_voice, this, this.toggleSound);
    FGUI.onClick(this.btn_shake, this, this.toggleShake);
    FGUI.onClick(this.btn_privacy, this, () => openOver(this, ScreenBinders.Privacy.PrivacyUI.Path));
    FGUI.onClick(this.btn_close, this, () => this.dispose());
    this.applySound();
    showSwitch(this.btn_shake, Global.shake_switch);
  }

  private toggleSound(): void {
    Global.sound_switch = Global.sound_switch === 1 ? 0 : 1;
    this.applySound();
    if (Global.sound_switch === 1) playModeMusic();
  }

  private toggleShake(): void {
    Global.shake_switch = Global.shake_switch === 1 ? 0 : 1;
    showSwitch(this.btn_shake, Global.shake_switch);
  }

  private applySound(): void {
    const on = Global.sound_switch;
    sounds.muted = !on;
    sounds.soundVolume = on;
    sounds.musicVolume = on;
    showSwitch(this.btn_voice, on);
  }
}

/** Shows a switch as on (1) or off (0), by the button's own controller `tab`. */
function showSwitch(button: UIButton, on: number): void {
  const tab = button.getController('tab');
  if (tab) tab.index = on;
}
