import { clock, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';

const SOUND = 50019;
/** Milliseconds from the start of the hero's run until he reaches the door. */
const APPROACH = 380;

/**
 * Successive swings of the door's two leaves. `to` is the angle in degrees, positive away from the hero; `time` is in
 * milliseconds.
 */
const SWINGS = [
  { to: 80, time: 200 },
  { to: 80, time: 183 },
  { to: -30, time: 383 },
  { to: 15, time: 550 },
  { to: 0, time: 183 },
];

/** A door that flies open when the hero runs through, and swings until it is shut. */
export class WarDoorScript extends W.BaseScript3D {
  door!: Node3D;
  /** Parent of two points, in front of the door and behind it. */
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

  /** Opens the door after a delay. It swings away from the hero, who comes from the side of the point `hit`. */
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
