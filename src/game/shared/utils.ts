import * as Ad from '../../ads';
import { type DisplayNode, stage } from '../../display';
import { degToRad, type EventDispatcher, radToDeg, type Vec3, Vec4 } from '../../engine';
import type { Transform } from '../../scene3d';
import { playRoleSound, stopRoleSound } from './role-voices';
import { changeEnemyMat, changePlayerMat } from './soldier-looks';
import * as angles from './tools/angles';
import { bindState } from './tools/guarded-changes';
import { bindingTestKey } from './tools/key-camera';
import { findEach, findOneByFun, findOneChild } from './tools/nodes';
import { numFixed, time2Countdown } from './tools/texts';
import * as waiting from './tools/waiting';

/** Small helpers that all modes use, collected under one name. */
export class Utils {
  /** Despite their names, the first factor turns radians into degrees, and the second degrees into radians. */
  static readonly AngleToRandin = radToDeg;
  static readonly RandinToAngle = degToRad;

  static readonly delay = waiting.delay;
  static readonly toSync = waiting.inTurn;
  static readonly toAsyn = waiting.together;
  static readonly loadScene = waiting.sceneOf;
  static readonly loadJson = waiting.resources;
  static readonly loadBmFonts = waiting.fonts;

  static readonly v3dir = angles.direction;
  static readonly shiftEuler = angles.shiftEuler;
  static readonly angle = angles.angle;
  static readonly angleX = angles.angleAbout('x');
  static readonly angleY = angles.angleAbout('y');
  static readonly angleZ = angles.angleAbout('z');
  static readonly projectDistance = angles.lengthAlong;
  static readonly transformPoint = angles.toWorld;
  static readonly inverseTransformPoint = angles.toLocal;
  static readonly lookAtRotation = angles.lookAtRotation;
  static readonly lookAtLocalRotation = angles.lookAtLocalRotation;
  static lookAtEuler(transform: Transform, target: Vec3): Vec3 {
    return angles.eulerOf(angles.lookAtRotation(transform, target));
  }
  static lookAtLocalEuler(transform: Transform, target: Vec3): Vec3 {
    return angles.eulerOf(angles.lookAtLocalRotation(transform, target));
  }
  static readonly center = angles.between;
  static readonly lerp = angles.approach;
  /** Moves Euler angles towards a target by at most `step` degrees, the shorter way; true once they have arrived. */
  static lerpRe(current: Vec3, target: Vec3, step: number): boolean {
    angles.shiftEuler(current, target);
    return angles.approach(current, target, step);
  }
  /** Texture tiling and offset that show one cell of a grid. Cells count from the top left. */
  static meshTiling(index: number, rows: number, columns: number): Vec4 {
    const [x, y] = [1 / columns, 1 / rows];
    return new Vec4(x, y, (index % columns) * x, 1 - y - Math.floor(index / columns) * y);
  }

  /** Combines functions into one that calls them all; other values are skipped. */
  static comp<Args extends unknown[]>(...list: unknown[]): (...args: Args) => void {
    return (...args) => {
      for (const fn of list) if (typeof fn === 'function') fn(...args);
    };
  }
  static readonly numFixed = numFixed;
  static readonly time2Countdown = time2Countdown;
  static spInCenterW(sprite: DisplayNode): void {
    sprite.x = (stage.width - sprite.width) / 2;
  }
  static readonly isX = Ad.isX;

  static nameInList(name: string, list: readonly string[]): boolean {
    return list.includes(name);
  }
  static readonly findOneChild = findOneChild;
  static readonly findOneByFun = findOneByFun;
  static readonly findHpSprite = findEach;
  static getListAll<T>(list: readonly T[], test: (entry: T) => boolean): T[] {
    return list.filter((entry) => test(entry) === true);
  }
  static getListOne<T>(list: readonly T[], test: (entry: T) => boolean): T | undefined {
    return list.find((entry) => test(entry) === true);
  }

  /** For each event that has the same name as a method of `target`, adds this method as its listener. */
  static binding(dispatcher: EventDispatcher, target: object, events: Record<string, string | number>): void {
    for (const name of Object.values(events)) {
      const fn = (target as Record<string | number, unknown>)[name];
      if (typeof fn === 'function') dispatcher.on(String(name), target, fn as () => void);
    }
  }
  static readonly bindState = bindState;
  static readonly bindingTestKey = bindingTestKey;

  static readonly changePlayerMat = changePlayerMat;
  static readonly changeEnemyMat = changeEnemyMat;
  static readonly playRoleSound = playRoleSound;
  static readonly stopRoleSound = stopRoleSound;
}
