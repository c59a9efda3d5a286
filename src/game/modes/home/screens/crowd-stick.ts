import * as W from '../../../../framework';
import type { UIObject } from '../../../../ui';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';

/** Steers the crowd by touch: the crowd runs while the finger is down, and follows the finger sideways. */
export class CrowdStick {
  private readonly stick: W.JsC;

  constructor(
    panel: UIObject,
    private readonly onTouch: () => void,
  ) {
    panel.on('down', this, this.start);
    this.stick = new W.JsC(panel.node, this, this.take, this.letGo, this.lead);
  }

  dispose(): void {
    this.stick.destroy();
  }

  private start(): void {
    GameData.game_start = true;
  }

  private take(): void {
    this.onTouch();
    const crowd = MyS3D.g?.role_sc;
    if (!crowd) return;
    const { x, y } = crowd.role.transform.position;
    crowd.move_ctrl.setXY(x, y);
  }

  private letGo(): void {
    MyS3D.g?.role_sc?.goStandby();
  }

  private lead(x: number, y: number): void {
    const crowd = MyS3D.g?.role_sc;
    crowd?.goRunning();
    crowd?.ctrlMoveXY(x, y);
  }
}
