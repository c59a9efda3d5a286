import { RigidBody } from '../../../../../collision';
import { clock, Vec3 } from '../../../../../engine';
import * as W from '../../../../../framework';
import { Component } from '../../../../../scene3d';
import type { RoleTemp } from '../../../../data/design-rows';
import { GameData } from '../../../../shared/game-data';
import { MyS3D } from '../../../../shared/my-s3d';
import { playEffect } from '../../../effects';
import { RoleMain } from '../role-main';

/** A bullet that has met nobody ends after so many units. */
const RANGE = 25;
const LAYERS = ['Player_Bullet', 'Enemy_Bullet'];

/** Flies along its aim until it meets a soldier. */
export class BulletScript extends Component {
  /** Units per second: the highest, and the present one. */
  speed = 15;
  now_speed = 0;
  pow = 0;
  team_id = 0;
  roleTemp: RoleTemp | null = null;
  shooter: RoleMain | null = null;
  readonly birth_pos = new Vec3();
  /** Distance flown. */
  dis = 0;
  private flying = false;
  private readonly aim = new Vec3();

  override onEnable(): void {
    const body = this.owner.getComponent(RigidBody);
    if (!body) return;
    body.isKinematic = true;
    body.isTrigger = true;
  }

  /** After the bullet was placed and turned. */
  init(shooter: RoleMain, team: number): void {
    const { owner } = this;
    this.shooter = shooter;
    this.team_id = team;
    this.pow = shooter.pow;
    this.roleTemp = shooter.roleTemp;
    W.IPhy.sGM(owner, LAYERS[team]);
    owner.transform.position.cloneTo(this.birth_pos);
    owner.transform.getForward(this.aim);
    if (this.roleTemp) {
      MyS3D.g?.build.G(this.roleTemp.eff, this, (fire) => {
        if (fire && this.running) {
          W.TR3.addChild(owner, fire, { lp: 0, ls: 1 });
          W.TR3.playParticle(fire);
        } else W.Mem.rec(fire, { self: true });
      });
    }
    this.goRun();
  }

  goRun(): void {
    this.now_speed = 0;
    this.dis = 0;
    this.flying = true;
  }

  /** Back to the pools, with its fire. */
  goRecover(): void {
    this.flying = false;
    W.Mem.rec(this.owner, { self: true, rcom: true });
  }

  override onUpdate(): void {
    if (!this.flying || GameData.pasue) return;
    const { transform } = this.owner;
    const { position } = transform;
    this.now_speed = Math.min(this.now_speed + 1, this.speed);
    Vec3.scale(this.aim, (this.now_speed * clock.delta) / 1000, step);
    Vec3.add(position, step, position);
    transform.position = position;
    this.dis = Vec3.distance(position, this.birth_pos);
    if (this.dis > RANGE) this.goRecover();
  }

  override onTriggerEnter(other: Component): void {
    const target = other.owner.getComponent(RoleMain);
    if (!this.flying || !target) return;
    if (this.roleTemp) playEffect(this.roleTemp.eff + 1, other.owner.transform.position);
    target.behert(this.pow);
    this.goRecover();
  }
}

const step = new Vec3();
