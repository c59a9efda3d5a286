import { clock, Vec3, Vec4 } from '../../../../engine';
import * as W from '../../../../framework';
import { MeshRenderer, type Node3D, ParticleEmitter } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { playEffect } from '../../effects';
import { range } from '../../mode-content';
import { nearest } from '../../motion/movement';
import { crowdChange, GateSign, isLoss, readOperation, SIGNED } from '../../operation';
import { showSigns } from '../../signs';
import type { PlayerComp } from '../crowd/player-comp';
import { RoleScript } from '../roles/role-script';
import { Touchable } from '../roles/touchable';

/** Materials of the digit 0 and of the first sign. */
const DIGITS = 5000;
const SIGNS = 5010;
/** All that is written on gates. */
export const CHARACTERS = range(DIGITS, SIGNS + SIGNED.length - 1);
/** Between the middles of sign and digits. */
const DIGIT_STEP = 0.8;
/** Sparks of a gate that is gone. */
const PASSED = 6015;
const GAIN_SOUND = 50010;
const LOSS_SOUND = 50013;

/** Colours of the face and of the sparks at its foot. */
const GAIN = { face: new Vec4(0, 197 / 255, 1, 1), sparks: new Vec4(0, 203 / 255, 1, 1) };
const LOSS = { face: new Vec4(1, 34 / 255, 0, 1), sparks: new Vec4(1, 44 / 255, 0, 1) };

/** One gate of a piece: shows what it does, and does it to the crowd when the first member runs into it. */
export class GateSideScript extends Touchable {
  com = GateSign.none;
  value = 0;
  /** Parent of the sign and the digits. */
  LableText: Node3D | null = null;
  /** The sign, then three digits. */
  lb_list: readonly Node3D[] = [];

  get GateSide(): Node3D {
    return this.owner;
  }

  /** Takes its operation, such as "+5". Without one the gate stays as it is. */
  initGate(text: string | undefined): void {
    if (!text) return;
    const { com, value } = readOperation(text);
    this.com = com;
    this.value = value;
    this.LableText = this.owner.getChildByName('number');
    this.lb_list = this.LableText?.children ?? [];
    for (const { transform } of this.lb_list) transform.localPosition = Vec3.zero;
    if (com !== GateSign.none) this.paint(isLoss(com) ? LOSS : GAIN);
    this.refreshGateNumber();
  }

  refreshGateNumber(): void {
    const sign = this.com === GateSign.none ? undefined : SIGNS + this.com - 1;
    const digits = [...String(this.value)].map((digit) => DIGITS + Number(digit));
    showSigns(this.lb_list, [sign, ...digits], DIGIT_STEP);
  }

  /** Change of a crowd of this many. */
  getAddNum(members: number): number {
    return crowdChange(this, members);
  }

  /** Who touches both gates of a pair at once goes through the one on his side; in the very middle the first. */
  override onTouch({ role, mHACoreScript: crowd }: RoleScript): void {
    const gates = this.owner.parent?.children ?? [];
    const entered = nearest(role.transform.position, gates, (gate) => gate.getComponent(GateSideScript));
    if (crowd) entered?.change(crowd);
  }

  private change(crowd: PlayerComp): void {
    const home = MyS3D.g;
    if (!home) return;
    const change = this.getAddNum(crowd.getCellListNum());
    W.Sound.playSound(change < 0 ? LOSS_SOUND : GAIN_SOUND, 1);
    home.playShort();
    const { face, sparks } = change < 0 ? LOSS : GAIN;
    playEffect(PASSED, this.owner.transform.position, { color: sparks });
    // Nobody else gets a say: both gates of a pair go.
    W.Mem.rec(this.owner.parent, { self: true, rcom: true });
    if (change < 0) {
      for (const member of fallenOf(crowd.members, -change)) member.getComponent(RoleScript)?.goDead();
    } else if (change > 0) {
      const { build } = home;
      clock.nextFrame(home, () => {
        if (!build.over) home.addRoles(change);
      });
    }
    // The crowd answers in the gate's colour.
    for (const member of crowd.members) member.getComponent(RoleScript)?.glow(face);
  }

  private paint({ face, sparks }: typeof GAIN): void {
    // A copy of its own: the two gates of a pair differ.
    const panel = this.owner.getChildByName('mesh_plane')?.getComponent(MeshRenderer)?.material;
    panel?.setVector('albedoColor', face);
    const emitter = this.owner.getChildByName('effect_g')?.getComponent(ParticleEmitter);
    if (emitter) emitter.startColor = sparks;
  }
}

/** The last ones fall. A gate that asks for more than there are spares the first. */
const fallenOf = <Member>(members: readonly Member[], loss: number): Member[] =>
  members.slice(loss > members.length ? 1 : -loss);
