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

/** Height of the arc in which a killed figure flies. */
const HIGH = 1.6;
/** Milliseconds for which a killed figure lights up. */
const FLASH = 80;
const WHITE = new Vec4(1, 1, 1, 1);
/** Fraction of the remaining angle that a figure turns per frame when it turns smoothly. */
export const TURN = 0.1;

const way = new Vec3();

/**
 * Base class of the hero and his opponents. Only their models turn, not their nodes: the points around a node, at which
 * the hero can stop, stay aligned with the rooms.
 */
export abstract class WarFigure extends NumberedScript {
  role!: Node3D;
  model: Node3D | null = null;
  anim: Animator | null = null;
  /** Shadow below the model; most models have none. */
  shadow: Node3D | null = null;
  /** Angle in degrees that the figure faces or is turning to. 0 is +z, which leads away from the entrance. */
  ry = 0;
  readonly mStateMachine = new W.StateMachine<this>(this);
  readonly figure = new FigureMotion();

  /** Gives the figure the colours of its side. */
  protected abstract wearSide(): void;
  /** True if the figure's number should be visible. */
  protected abstract get showsNumber(): boolean;

  override onAwake(): void {
    super.onAwake();
    this.role = this.owner;
  }

  override onDisable(): void {
    super.onDisable();
    clock.clearAll(this);
    W.DTw.Kill(this.owner);
    // Resets the model, which returns to its pool and is reused.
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
    // Places the number right above the head: higher up, it would seem to belong to the room behind.
    this.hangNumber(figureHeight(model) * SOLDIER_SIZE);
    this.wearSide();
  }

  /** Drops the model from a height to the floor, in `time` milliseconds. */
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

  /**
   * Blends into an animation within `fade` seconds, from a random point, so that several figures don't move in step.
   */
  playAnim(name: string, fade = 0): void {
    this.anim?.crossFade(name, fade, Math.random());
  }

  rotateToPos(target: Xyz, part = 1): void {
    if (!this.model) return;
    this.ry = yawTo(this.model.transform.position, target);
    this.rotate(this.ry, part);
  }
  /** Turns the model towards the angle `yaw` in degrees, by the fraction `part` of the difference. */
  rotate(yaw: number, part = 1): void {
    if (this.model) turnBy(this.model.transform, yaw, part);
  }

  /** Plays the figure's death: it lights up and is thrown backwards by `distance`. */
  fall(distance: number): void {
    this.playAnim('dead');
    lightUp(this.owner, WHITE);
    clock.once(FLASH, this, this.wearSide);
    const yaw = (this.model?.transform.rotationEuler.y ?? 0) * degToRad;
    way.setValue(-distance * Math.sin(yaw), 0, -distance * Math.cos(yaw));
    this.figure.throwOff(way, HIGH);
  }
}
