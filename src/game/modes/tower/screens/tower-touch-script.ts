import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { CarryingFinger, type FingerEvent, pointerNow } from '../../carrying-finger';
import { isBeaten, meet } from '../roles/encounter';
import { Figure } from '../roles/slot-name';
import type { TowerRoleScript } from '../roles/tower-role-script';
import type { TowerRoomScript } from '../towers/tower-room-script';
import { heroAtPointer, roomAt, wallAtPointer } from './tower-casts';

const TAKE_SOUND = 50021;
const DROP_SOUND = 50020;
/** The hero in the hand is in front of everything. */
const IN_FRONT = 0.7;
/** From his feet to the middle of him. */
const MIDDLE = 0.2;
/** Milliseconds: up from the floor, into a room, back to where he was, and until he meets somebody. */
const LIFTING = 100;
const INTO_ROOM = 120;
const BACK = 150;
const MEETING = 400;
/** He hangs in no room. */
const NOWHERE = -1;

const point = new Vec3();
const hand = new Vec3();
const way = new Vec3();

/** Takes the hero from room to room: the only input of the Tower mode. */
class TowerTouch {
  /** How far above the finger he is carried. With any lift he is seen, or lands, a storey higher than it points. */
  pick_height = 0;
  /** The hero while he is carried. */
  pick_up_cell: TowerRoleScript | null = null;
  /** Where he was taken, in the world. */
  readonly start_pos = new Vec3();
  /** The room of the last drop. */
  before_dock: TowerRoomScript | null = null;
  /** The room under the finger; before it has moved the one in which he stands: a mere press drops him there again. */
  new_dock: TowerRoomScript | null = null;
  private readonly finger = new CarryingFinger();

  /** Binds the screen that has just been opened. */
  initBtn(): void {
    this.reset();
    const panel = MyS3D.tower?.screen?.touch_panel;
    if (!panel) return;
    panel.offAll();
    panel.on('down', this, this.mouseDown);
    panel.on('move', this, this.mouseMove);
    panel.on('up', this, this.mouseUp);
    panel.on('out', this, this.mouseUp);
  }

  /** A level has ended: nothing of it is held or waits any more. */
  reset(): void {
    clock.clearAll(this);
    this.pick_up_cell = this.before_dock = this.new_dock = null;
  }

  mouseDown(event: FingerEvent = pointerNow()): void {
    if (!this.isOpen || this.pick_up_cell) return;
    const screen = MyS3D.tower?.screen;
    if (screen) screen.hint1.visible = false;
    const hero = heroAtPointer();
    if (!hero) return;
    this.pick_up_cell = hero;
    this.finger.take(event);
    this.new_dock = this.before_dock;
    hero.role.transform.position.cloneTo(this.start_pos);
    hero.goCarry();
    W.Sound.playSound(TAKE_SOUND, 1);
  }

  mouseMove(event: FingerEvent = pointerNow()): void {
    const { finger } = this;
    const isLifted = finger.hasMoved;
    const hero = this.heldBy(event);
    if (!hero || !finger.hasMoved || !this.isOpen || !wallAtPointer(point)) return;
    point.y += this.pick_height;
    // He hangs by his middle, wherever he was taken: so he is seen in the room that the finger points at.
    hand.setValue(point.x, point.y - MIDDLE, IN_FRONT);
    if (isLifted) hero.role.transform.position = hand;
    else moveTo(hero, hand, LIFTING);
    this.new_dock = roomAt(point);
    MyS3D.tower?.refreshRoomColor(this.new_dock?.sp3.id ?? NOWHERE);
  }

  /** Also when the finger leaves the panel. */
  mouseUp(event: FingerEvent = pointerNow()): void {
    const hero = this.heldBy(event);
    if (!hero) return;
    // Carried off the panel: the last room that he crossed is not meant.
    if (event.type === 'out') this.new_dock = null;
    this.pick_up_cell = null;
    MyS3D.tower?.refreshRoomColor();
    W.Sound.playSound(DROP_SOUND, 1);
    if (this.new_dock && this.isOpen && !event.cancelled && !this.isSlip(hero))
      this.drop(hero, this.new_dock);
    else {
      moveTo(hero, this.start_pos, BACK);
      hero.DownAnim();
    }
  }

  /** Somebody may be taken. */
  private get isOpen(): boolean {
    return GameData.istouch && !GameData.isanim;
  }

  /** A mere press meets whoever else is in his room; nobody means that beside a stronger one. */
  private isSlip({ hp }: TowerRoleScript): boolean {
    const enemy = this.finger.hasMoved ? null : this.new_dock?.getEnemy();
    return enemy?.isplayer === Figure.Enemy && !isBeaten(enemy.hp, hp);
  }

  private heldBy(event: FingerEvent): TowerRoleScript | null {
    return this.finger.follow(event) ? this.pick_up_cell : null;
  }

  private drop(hero: TowerRoleScript, room: TowerRoomScript): void {
    const left = this.before_dock === room ? null : this.before_dock;
    if (left) left.player_exist = false;
    room.player_exist = true;
    const { transform } = hero.role;
    transform.position.cloneTo(way);
    room.sp3.addChild(hero.role);
    transform.position = way;
    moveTo(hero, room.getPos(), INTO_ROOM);
    left?.fitNumbers();
    room.fitNumbers();
    // Before the meeting is set: at the same time it comes after the landing.
    hero.DownAnim();
    this.before_dock = room;
    if (left?.enemy_list.length === 0) giveToPlayer(left);
    const enemy = room.getEnemy();
    if (enemy) clock.once(MEETING, this, () => meet(hero, enemy));
  }
}

/** One for the whole run of the app. */
export const TowerTouchScript = new TowerTouch();

/** He stands there at once, and is seen to fly there. */
function moveTo(hero: TowerRoleScript, place: Vec3, ms: number): void {
  const { transform } = hero.role;
  Vec3.subtract(transform.position, place, way);
  transform.position = place;
  hero.flyFrom(way, ms);
}

/** A room that the hero leaves empty moves from the enemy's tower to his own. */
function giveToPlayer({ tower_sc }: TowerRoomScript): void {
  if (!tower_sc || tower_sc.item_id === 0) return;
  tower_sc.decrefreshTower();
  MyS3D.tower?.new_add_tower?.addrefreshTower();
}
