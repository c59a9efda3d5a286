import * as Ad from '../../../../ads';
import { Collider } from '../../../../collision';
import * as W from '../../../../framework';
import { openOver } from '../../../screens/open-over';
import { ScreenBinders } from '../../../screens/screen-binders';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { Touchable } from '../roles/touchable';

/** Pickup on the track that offers better soldiers for a video. The run is paused until the player has decided. */
export class PropAd extends Touchable {
  override onAwake(): void {
    this.arm(true);
  }

  override onTouch(): void {
    const home = MyS3D.g;
    if (!home?.screen) return;
    this.arm(false);
    GameData.pasue = true;
    if (SwitchM0.showVideoTip()) {
      this.leave();
      openOver(home.screen, ScreenBinders.UpGrade.UpGradeUI.Path, undefined, () => {
        GameData.pasue = false;
      });
      return;
    }
    const { build } = home;
    let waits = true;
    const goOn = (rewarded: boolean) => {
      // The level may have ended before the video did.
      if (build.over) return;
      if (rewarded) {
        GameData.isup = true;
        home.ResModel();
      }
      // A video can be rewarded after it was reported as failed: the run already goes on then.
      if (!waits) return;
      waits = false;
      GameData.pasue = false;
      this.leave();
    };
    Ad.showVideoAd(
      () => goOn(true),
      () => goOn(false),
    );
  }

  private arm(on: boolean): void {
    const collider = this.owner.getComponent(Collider);
    if (collider) collider.enabled = on;
  }

  private leave(): void {
    W.Mem.rec(this.owner, { self: true, rcom: true });
  }
}
