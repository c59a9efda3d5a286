import { RigidBody } from '../../../../collision';
import { clock, degToRad, Vec3, Vec4, type Xyz } from '../../../../engine';
import * as W from '../../../../framework';
import { Animator, type Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { figureHeight, lightUp } from '../../../shared/soldier-looks';
import { FigureMotion } from '../../motion/figure-motion';
import { turnBy, yawTo } from '../../motion/movement';
import { NumberedScript } from '../numbered-script';
import { SOLDIER_SIZE } from '../soldier-size';

/** How high the last blow throws a figure. */
const HIGH = 1.6;
/** Milliseconds that a blow lights it up. */
const FLASH = 80;
const WHITE = new Vec4(1, 1, 1, 1);
/** Part of what is missing that a figure turns in a frame when it takes its time. */
export const TURN = 0.1;

const way = new Vec3();

/** A soldier in a holder. Only the soldier turns: the points around the holder keep to the rows of rooms. */
export abstract class WarFigure extends NumberedScript {
  role!: Node3D;
  model: Node3D | null = null;
  anim: Animator | null = null;
  /** Part of the model; most have none. */
  shadow: Node3D | null = null;
  /** Where it looks or is about to: degrees, 0 is away from the start. */
  ry = 0;
  readonly mStateMachine = new W.StateMachine<this>(this);
  readonly figure = new FigureMotion();

  /** The look of its side. */
  protected abstract wearSide(): void;
  /** Its number can be seen. */
  protected abstract get showsNumber(): boolean;

  override onAwake(): void {
    super.onAwake();
    this.role = this.owner;
  }

  override onDisable(): void {
    super.onDisable();
    clock.clearAll(this);
    W.DTw.Kill(this.owner);
    // Whoever borrows the soldier next finds him standing.
    this.playAnim('idle');
    this.figure.rest();
    this.show(true);
    this.showShadow(true);
  }

  override onUpdate(): void {
    if (!GameData.pasue) {
      this.mStateMachine.Update();
      this.showNumber(this.showsNumber);
    }
    this.figure.update();
  }

  take(model: Node3D): void {
    this.model = model;
    const figure = model.children[0] ?? null;
    this.anim = figure?.getComponent(Animator) ?? null;
    this.figure.take(figure);
    this.shadow = W.TR3.Find(model, 'shadow');
    const body = model.getComponent(RigidBody);
    if (body) body.enabled = false;
    // Higher up it would seem to belong to somebody in the room behind.
    this.hangNumber(figureHeight(model) * SOLDIER_SIZE);
    this.wearSide();
  }

  /** Comes down from so high, in so many milliseconds. */
  protected drop(height: number, time: number, done?: () => void): void {
    if (!this.model) return;
    this.model.transform.localPositionY = height;
    W.DTw.LMove(this.model, Vec3.Z, time, null, done);
  }

  show(on: boolean): void {
    if (this.model) this.model.active = on;
  }
  protected showShadow(on: boolean): void {
    if (this.shadow) this.shadow.active = on;
  }

  /** Fades over from what it does now when it gets seconds for it. Each one keeps a step of its own. */
  playAnim(name: string, fade = 0): void {
    this.anim?.crossFade(name, fade, Math.random());
  }

  rotateToPos(target: Xyz, part = 1): void {
    if (!this.model) return;
    this.ry = yawTo(this.model.transform.position, target);
    this.rotate(this.ry, part);
  }
  /** Turns by a part of what is missing. */
  rotate(yaw: number, part = 1): void {
    if (this.model) turnBy(this.model.transform, yaw, part);
  }

  /** Flies so far back from whoever it faces. */
  fall(distance: number): void {
    this.playAnim('dead');
    lightUp(this.owner, WHITE);
    clock.once(FLASH, this, this.wearSide);
    const yaw = (this.model?.transform.rotationEuler.y ?? 0) * degToRad;
    way.setValue(-distance * Math.sin(yaw), 0, -distance * Math.cos(yaw));
    this.figure.throwOff(way, HIGH);
  }
}
