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

/** Resource ids of the materials for the digit 0 and the first sign. */
const DIGITS = 5000;
const SIGNS = 5010;
/** Materials of all digits and signs that gates can show. */
export const CHARACTERS = range(DIGITS, SIGNS + SIGNED.length - 1);
/** Distance between the centres of neighbouring digits. */
const DIGIT_STEP = 0.8;
/** Sparks shown when a gate has been passed. */
const PASSED = 6015;
const GAIN_SOUND = 50010;
const LOSS_SOUND = 50013;

/** Colours of a gate's panel and of the sparks at its foot, for a gain and for a loss of members. */
const GAIN = { face: new Vec4(0, 197 / 255, 1, 1), sparks: new Vec4(0, 203 / 255, 1, 1) };
const LOSS = { face: new Vec4(1, 34 / 255, 0, 1), sparks: new Vec4(1, 44 / 255, 0, 1) };

/** One gate: shows an operation such as "+5" and applies it to the crowd when the first member runs into it. */
export class GateSideScript extends Touchable {
  com = GateSign.none;
  value = 0;
  /** Parent node of the sign and the digits. */
  LableText: Node3D | null = null;
  /** Nodes of the sign and of three digits. */
  lb_list: readonly Node3D[] = [];

  get GateSide(): Node3D {
    return this.owner;
  }

  /** Sets the gate's operation, such as "+5". Without a text the gate stays as it is. */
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

  /** Number of members that a crowd of this size gains, or loses if negative. */
  getAddNum(members: number): number {
    return crowdChange(this, members);
  }

  /** Applies the gate that is nearest to the soldier, since he may touch both gates of a pair at once. */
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
    // Removes both gates of a pair, so that no other member can trigger them.
    W.Mem.rec(this.owner.parent, { self: true, rcom: true });
    if (change < 0) {
      for (const member of fallenOf(crowd.members, -change)) member.getComponent(RoleScript)?.goDead();
    } else if (change > 0) {
      const { build } = home;
      clock.nextFrame(home, () => {
        if (!build.over) home.addRoles(change);
      });
    }
    // Lights up the crowd in the gate's colour.
    for (const member of crowd.members) member.getComponent(RoleScript)?.glow(face);
  }

  private paint({ face, sparks }: typeof GAIN): void {
    // Reading `material` copies it for this gate, since the other gate of the pair may have another colour.
    const panel = this.owner.getChildByName('mesh_plane')?.getComponent(MeshRenderer)?.material;
    panel?.setVector('albedoColor', face);
    const emitter = this.owner.getChildByName('effect_g')?.getComponent(ParticleEmitter);
    if (emitter) emitter.startColor = sparks;
  }
}

/** Members who die at a gate: the last ones. A loss equal to the crowd kills all, a larger one spares the first. */
const fallenOf = <Member>(members: readonly Member[], loss: number): Member[] =>
  members.slice(loss > members.length ? 1 : -loss);
