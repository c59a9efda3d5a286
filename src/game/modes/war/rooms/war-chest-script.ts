import * as Ad from '../../../../ads';
import type { Collider } from '../../../../collision';
import { Tween, type Vec3, type Xyz } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { SwitchM0 } from '../../../settings/switch-m0';
import { MyS3D } from '../../../shared/my-s3d';
import { nearPoint } from '../numbered-script';

const SOUND = 50018;
const GOLD = 50;
/** Angle in degrees to which the lid opens, and the milliseconds for it. */
const OPEN = -150;
const OPENING = 250;

/** A chest: adds to the hero's number and pays gold. */
export class WarChestScript extends W.BaseScript3D {
  /** Amount that the chest adds to the hero's number. */
  readonly hp = 100;
  pos!: Node3D;
  Mesh_Chesttop!: Node3D;
  effect_coin!: Node3D;
  /** Badge that is shown if opening the chest starts a video. */
  tex_ad!: Node3D;

  /** Collider that the hero's ray hits. */
  get body(): Collider | null {
    return this.phy0;
  }

  override onEnable(): void {
    const part = (name: string) => this.owner.getChildByName(name)!;
    this.pos = part('pos');
    this.Mesh_Chesttop = part('Mesh_Chesttop');
    this.effect_coin = part('effect_chest');
    this.tex_ad = part('tex_ad');
    this.Mesh_Chesttop.transform.localRotationEulerX = 0;
    this.switchBody(true);
    W.TR3.stopParticle(this.effect_coin);
    this.tex_ad.active = Boolean(SwitchM0.BoxVideo);
  }

  override onDisable(): void {
    Tween.clearAll(this.Mesh_Chesttop);
  }

  getNearPos(from: Xyz): Vec3 | null {
    return nearPoint(this.pos, from);
  }

  goDead(): void {
    // The hero stands in the open chest now: its collider would block his next ray.
    this.switchBody(false);
    this.tex_ad.active = false;
    this.openAnim();
    // The chest pays even if the video isn't watched to its end.
    if (SwitchM0.BoxVideo) Ad.showVideoAd(() => {});
  }

  openAnim(): void {
    W.Sound.playSound(SOUND, 1);
    W.TR3.playParticle(this.effect_coin);
    Tween.to(this.Mesh_Chesttop, { localRotationEulerX: OPEN }, OPENING, null, undefined, 0, true);
  }

  /** Pays the gold. It is saved when the level ends, or at once if the level's screen has already closed. */
  pay(): void {
    W.ICache.addGold(GOLD);
    const screen = MyS3D.game?.screen;
    if (screen) screen.refreshGold();
    else W.ICache.saveData();
  }

  private switchBody(on: boolean): void {
    if (this.body) this.body.enabled = on;
  }
}
