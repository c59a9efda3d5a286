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
/** The dragged hero's z coordinate, which puts him in front of everything else. */
const IN_FRONT = 0.7;
/** Height of the hero's middle above his feet. */
const MIDDLE = 0.2;
/**
 * Milliseconds in which the hero is lifted, dropped into a room, and returned to his place if the drop isn't possible;
 * then the delay from the drop to the encounter.
 */
const LIFTING = 100;
const INTO_ROOM = 120;
const BACK = 150;
const MEETING = 400;
/** Stands for the id of the room under the finger while the hero is dragged outside all rooms. */
const NOWHERE = -1;

const point = new Vec3();
const hand = new Vec3();
const way = new Vec3();

/** Drags the hero from room to room: the only input of the Tower mode. */
class TowerTouch {
  /** Height above the finger at which the hero is carried. Must stay 0, or he could land a storey above the finger. */
  pick_height = 0;
  /** The hero while he is dragged, else null. */
  pick_up_cell: TowerRoleScript | null = null;
  /** World position of the hero when the drag began. */
  readonly start_pos = new Vec3();
  /** Room into which the hero was last dropped. */
  before_dock: TowerRoomScript | null = null;
  /** Room under the finger. Until the finger moves it is the hero's own room, so that a tap drops him there again. */
  new_dock: TowerRoomScript | null = null;
  private readonly finger = new CarryingFinger();

  /** Adds the listeners to the mode's screen, which has just been opened. */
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

  /** Cancels the drag and the pending encounter, if there are any. Called when a level ends. */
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
    // Keeps the hero's middle, not his feet, at the finger, so that he is seen in the room under the finger.
    hand.setValue(point.x, point.y - MIDDLE, IN_FRONT);
    if (isLifted) hero.role.transform.position = hand;
    else moveTo(hero, hand, LIFTING);
    this.new_dock = roomAt(point);
    MyS3D.tower?.refreshRoomColor(this.new_dock?.sp3.id ?? NOWHERE);
  }

  /** Ends the drag, also when the finger leaves the panel. */
  mouseUp(event: FingerEvent = pointerNow()): void {
    const hero = this.heldBy(event);
    if (!hero) return;
    // The finger has left the panel: the player didn't mean the last room that it crossed.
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

  /** True if the hero can be dragged now. */
  private get isOpen(): boolean {
    return GameData.istouch && !GameData.isanim;
  }

  /**
   * True for a mere tap while a stronger enemy is in the hero's room: dropping him there would start a fight that he
   * loses.
   */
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
    // Starts the landing before the timer of the encounter: both last 400 ms, and the landing must end first.
    hero.DownAnim();
    this.before_dock = room;
    if (left?.enemy_list.length === 0) giveToPlayer(left);
    const enemy = room.getEnemy();
    if (enemy) clock.once(MEETING, this, () => meet(hero, enemy));
  }
}

/** The only instance, for all levels. */
export const TowerTouchScript = new TowerTouch();

/** Sets the hero's position at once, and lets his visible model follow in `ms` milliseconds. */
function moveTo(hero: TowerRoleScript, place: Vec3, ms: number): void {
  const { transform } = hero.role;
  Vec3.subtract(transform.position, place, way);
  transform.position = place;
  hero.flyFrom(way, ms);
}

/** Moves a room that the hero has left empty from the enemy's tower to the player's. */
function giveToPlayer({ tower_sc }: TowerRoomScript): void {
  if (!tower_sc || tower_sc.item_id === 0) return;
  tower_sc.decrefreshTower();
  MyS3D.tower?.new_add_tower?.addrefreshTower();
}
