import { RigidBody } from '../../../../../collision';
import { clock, Vec3 } from '../../../../../engine';
import * as W from '../../../../../framework';
import { Component } from '../../../../../scene3d';
import type { RoleTemp } from '../../../../data/design-rows';
import { GameData } from '../../../../shared/game-data';
import { MyS3D } from '../../../../shared/my-s3d';
import { playEffect } from '../../../effects';
import { RoleMain } from '../role-main';
import { FSMBulletIdle, FSMBulletRecover, FSMBulletRunning } from './bullet-states';

const LAYERS = ['Player_Bullet', 'Enemy_Bullet'];

/** A bullet: flies straight ahead until it hits a soldier or has reached its range. */
export class BulletScript extends Component {
  /** Highest and current speed, in units per second. */
  speed = 15;
  now_speed = 0;
  pow = 0;
  team_id = 0;
  roleTemp: RoleTemp | null = null;
  shooter: RoleMain | null = null;
  readonly birth_pos = new Vec3();
  /** Distance flown. */
  dis = 0;
  readonly mStateMachine = new W.StateMachine<BulletScript>(this);
  private readonly aim = new Vec3();

  override onEnable(): void {
    this.mStateMachine.ChangeState(FSMBulletIdle.instance);
    const body = this.owner.getComponent(RigidBody);
    if (!body) return;
    body.isKinematic = true;
    body.isTrigger = true;
  }

  /** Fires the bullet. Its position and rotation must be set before. */
  init(shooter: RoleMain, team: number): void {
    const { owner } = this;
    this.shooter = shooter;
    this.team_id = team;
    this.pow = shooter.pow;
    this.roleTemp = shooter.roleTemp;
    W.IPhy.sGM(owner, LAYERS[team]);
    owner.transform.position.cloneTo(this.birth_pos);
    owner.transform.getForward(this.aim);
    this.addFireEffect();
    this.goRun();
  }

  /** Adds a fire effect that flies with the bullet. */
  addFireEffect(): void {
    if (!this.roleTemp) return;
    MyS3D.g?.build.G(this.roleTemp.eff, (fire) => {
      if (fire && this.running) {
        W.TR3.addChild(this.owner, fire, { lp: 0, le: 0, ls: 1 });
        W.TR3.playParticle(fire);
      } else W.Mem.rec(fire, { self: true });
    });
  }

  playHitEffect(target: RoleMain): void {
    if (this.roleTemp) playEffect(this.roleTemp.eff + 1, target.owner.transform.position);
  }

  goRun(): void {
    this.now_speed = 0;
    this.dis = 0;
    this.mStateMachine.ChangeState(FSMBulletRunning.instance);
  }
  goRecover(): void {
    this.mStateMachine.ChangeState(FSMBulletRecover.instance);
  }

  /** Moves the bullet by one frame. */
  fly(): void {
    const { transform } = this.owner;
    const { position } = transform;
    this.now_speed = Math.min(this.now_speed + 1, this.speed);
    Vec3.scale(this.aim, (this.now_speed * clock.delta) / 1000, step);
    Vec3.add(position, step, position);
    transform.position = position;
    this.dis = Vec3.distance(position, this.birth_pos);
  }

  override onUpdate(): void {
    if (!GameData.pasue) this.mStateMachine.Update();
  }
  override onLateUpdate(): void {
    if (!GameData.pasue) this.mStateMachine.LateUpdate();
  }

  override onTriggerEnter(other: Component): void {
    const target = other.owner.getComponent(RoleMain);
    if (!target || !this.mStateMachine.isInState(FSMBulletRunning.instance)) return;
    this.playHitEffect(target);
    target.behert(this.pow);
    this.goRecover();
  }
}

const step = new Vec3();
