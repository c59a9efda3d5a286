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
/** Degrees by which the lid opens, and the milliseconds that it takes. */
const OPEN = -150;
const OPENING = 250;

/** A chest makes the hero stronger and the player richer. */
export class WarChestScript extends W.BaseScript3D {
  /** What it adds to the hero's number. */
  readonly hp = 100;
  pos!: Node3D;
  Mesh_Chesttop!: Node3D;
  effect_coin!: Node3D;
  /** Says that a video opens it. */
  tex_ad!: Node3D;

  /** What the hero's look meets. */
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
    // Who stands in the open chest must see past it.
    this.switchBody(false);
    this.tex_ad.active = false;
    this.openAnim();
    // It pays whether the video is watched or not.
    if (SwitchM0.BoxVideo) Ad.showVideoAd(() => {});
  }

  openAnim(): void {
    W.Sound.playSound(SOUND, 1);
    W.TR3.playParticle(this.effect_coin);
    Tween.to(this.Mesh_Chesttop, { localRotationEulerX: OPEN }, OPENING, null, undefined, 0, true);
  }

  /** Saved with the level; one that the winner reaches after that, with the level's screen gone, at once. */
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
