import { clock, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';

const SOUND = 50019;
/** Milliseconds until the hero has come to the door. */
const APPROACH = 380;

/** What the leaves do one after the other: degrees, away from the hero first, and milliseconds. */
const SWINGS = [
  { to: 80, time: 200 },
  { to: 80, time: 183 },
  { to: -30, time: 383 },
  { to: 15, time: 550 },
  { to: 0, time: 183 },
];

/** Flies open as the hero runs through, and swings until it is shut. */
export class WarDoorScript extends W.BaseScript3D {
  door!: Node3D;
  /** The points before and behind it. */
  pos_sp3!: Node3D;

  override onAwake(): void {
    super.onAwake();
    this.door = this.owner.getChildByName('door')!;
    this.pos_sp3 = this.owner.getChildByName('pos')!;
  }

  override onDisable(): void {
    clock.clearAll(this);
    this.shut();
  }

  /** The hero's look has met it there: it opens away from him when he comes. */
  init(hit: Vec3, delay = APPROACH): void {
    MyS3D.game?.playSound(SOUND);
    const [front, back] = this.pos_sp3.children.map(({ transform }) =>
      Vec3.distance(hit, transform.position),
    );
    clock.clearAll(this);
    this.shut();
    clock.once(delay, this, () => this.swing(front > back ? 1 : -1));
  }

  private swing(side: number, step = 0): void {
    const next = SWINGS[step];
    if (!next) return;
    const [first, second] = this.door.children;
    const turn = (leaf: Node3D, to: number, done?: () => void) =>
      Tween.to(leaf, { localRotationEulerY: to * side }, next.time, null, done);
    turn(second, next.to);
    turn(first, -next.to, () => this.swing(side, step + 1));
  }

  private shut(): void {
    for (const leaf of this.door.children) {
      Tween.clearAll(leaf);
      leaf.transform.localRotationEulerY = 0;
    }
  }
}
