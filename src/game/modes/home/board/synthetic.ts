import { clock, eases, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { BoardEntry } from '../../../data/board-list';
import type { RoleTemp } from '../../../data/design-rows';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { FAR, NEAR } from '../../../data/soldier-types';
import { Global } from '../../../settings/global';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { changePlayerMat } from '../../../shared/soldier-looks';
import { PLAYER_TEAM } from '../../../shared/teams';
import { type FingerEvent, pointerNow } from '../../carrying-finger';
import type { CellKind } from '../home-mode';
import { RoleScript } from '../roles/role-script';
import { boardSize } from '../roles/soldier-size';
import * as casts from './board-casts';
import { CellScript } from './cell-script';
import { redeemCredit } from './credits';
import type { DockScript } from './dock-script';
import { Hand } from './hand';
import { dropOn, equalPair } from './merge-pairs';
import { claim, join } from './merging';

/** A new soldier appears larger by this factor, and shrinks to his normal size within this many milliseconds. */
const ARRIVAL_SIZE = 4 / 3;
const ARRIVAL_TIME = 180;
const PICK_SOUND = 50016;
/** In an automatic merge, one soldier leaps onto the other: milliseconds of the leap, and its height in units. */
const LEAP_TIME = 200;
const LEAP = 1;
/** Milliseconds from the start of an automatic merge to the next one. */
const NEXT_MERGE = 700;

/** The merge board: places soldiers, lets the player drag them, and merges them. */
class MergeBoard {
  /** Height above the ground at which a held soldier floats, and the radius around him in which docks are found. */
  pick_height = 1;
  cell_r = 0.5;
  /** Soldiers whose files failed to load. They aren't on the board, but are saved with it. */
  readonly missing: BoardEntry[] = [];
  private readonly hand = new Hand();
  private makesWay = false;

  get isHolding(): boolean {
    return this.hand.cell !== null;
  }

  /** The dock under the held soldier. */
  get new_dock(): DockScript | null {
    return this.isHolding ? casts.dockAt(this.hand.ground) : null;
  }

  /** All soldiers on the board. */
  get cells(): CellScript[] {
    const nodes = [...(W.Tag.Fs('cell_in_dock') ?? [])];
    return nodes.map((node) => node.getComponent(CellScript)).filter((cell) => cell !== null);
  }

  /** Adds the board's touch listeners to the Home screen. Called whenever that screen is created. */
  initBtn(): void {
    const screen = MyS3D.g?.screen;
    if (!screen?.merge_panel) return;
    const panel = screen.merge_panel;
    panel.offAll();
    panel.on('down', this, this.mouseDown);
    panel.on('move', this, this.mouseMove);
    panel.on('up', this, this.mouseUp);
    panel.on('out', this, this.mouseUp);
    screen.offAll('down');
    screen.on('down', this, this.resetTipMerge);
  }

  /** Resets the board at the end of a level. */
  reset(): void {
    this.hand.open();
    this.makesWay = false;
    this.missing.length = 0;
    clock.clearAll(this);
  }

  /** Puts a soldier on the dock `index`, if that is free; -1 means the first free dock. */
  addCell(rid: number, index = -1, kind: CellKind = 'nul'): void {
    const home = MyS3D.g;
    const docks = home?.spdock_scr;
    const dock = index < 0 ? docks?.getAFreeDock() : docks?.getAFreeDockByIndex(index);
    // Super soldiers aren't in the soldier table. They use the row of the best soldier of their type, one id lower.
    const row = MyDramaTemp.getRoleTemp(rid) ?? MyDramaTemp.getRoleTemp(rid - 1);
    if (home && dock && row) {
      dock.stateBusy();
      home.build.G(rid, (soldier) => {
        if (soldier) {
          this.place(soldier, dock, row, kind);
          return;
        }
        dock.stateFree();
        if (kind !== 'videomax') this.missing.push({ index: dock.index, rid });
      });
    }
    this.resetTipMerge();
  }

  /** Merges one pair of melee and one pair of ranged soldiers, if the player has paid for the automatic merge. */
  AutoMerge(): void {
    const { Auto_Merge, is_Auto_Merge_Pause, isFinish } = GameData;
    if (!Auto_Merge || is_Auto_Merge_Pause || Global.isVideo || !isFinish || this.isClosed || this.makesWay)
      return;
    const { cells } = this;
    for (const wanted of [FAR, NEAR]) {
      const pair = equalPair(
        cells.filter(({ type }) => type === wanted),
        (cell) => cell.atHome && cell.level < cell.max_level,
      );
      if (pair) this.merge(...pair);
    }
  }

  /** Merges two soldiers: the first leaps onto the second. */
  merge(a: CellScript, b: CellScript): void {
    claim(a, b);
    const { x, y, z } = b.owner.transform.position;
    W.DTw.Move(a.owner, new Vec3(x, y + LEAP, z), LEAP_TIME, null, () => join(a, b));
    clock.once(NEXT_MERGE, this, this.AutoMerge);
    this.resetTipMerge();
  }

  /**
   * Stops the automatic merge, so that the battle can begin. Returns false if the board is empty or the battle has
   * already begun.
   */
  makeWay(): boolean {
    this.makesWay = !this.isClosed && this.cells.length > 0;
    return this.makesWay;
  }

  /** Updates `GameData.isMerge`, which blocks the attack while soldiers are merging. */
  noteMerges(): void {
    GameData.isMerge = this.cells.some((cell) => cell.claimed);
  }

  /** Hides the arrows that point at two soldiers who can merge, and restarts the idle time before they appear. */
  resetTipMerge(): void {
    if (!GameData.game_merge || !GameData.isFinish) return;
    const arrows = MyS3D.g?.screen?.arrow_tip;
    if (arrows) arrows.visible = false;
    GameData.tip_merge_time1 = 0;
    GameData.is_tip_merge = false;
    GameData.is_tip_merge_ing = false;
    GameData.is_arrow_loop_tween = false;
  }

  mouseDown(event: FingerEvent = pointerNow()): void {
    if (!GameData.game_merge || this.isClosed || this.hand.isBusy(event)) return;
    this.putBack();
    const cell = casts.cellAt(event);
    if (!cell) return;
    W.Sound.playSound(PICK_SOUND, 1);
    if (cell.atHome) this.hand.take(cell, event);
  }

  mouseMove(event: FingerEvent = pointerNow()): void {
    this.hand.follow(event);
  }

  /** Drops the held soldier. Also called when the finger leaves the board. */
  mouseUp(event: FingerEvent = pointerNow()): void {
    if (!this.hand.follow(event)) return;
    const { cell, hasMoved } = this.hand.open();
    if (!cell) return;
    const other = hasMoved ? casts.cellAt(event, cell) : null;
    const dock = other?.dock ?? casts.dockAt(this.hand.ground);
    if (!hasMoved || event.cancelled) cell.stateChangePos();
    else if (dock) this.drop(cell, dock, other ?? casts.cellOn(dock, cell));
    else if (cell.isbuy !== 'videomax' && casts.isOverDelete(event, cell)) {
      cell.stateDead();
      redeemCredit();
    } else cell.stateChangePos();
  }

  /** Returns the held soldier to his dock. */
  putBack(): void {
    this.hand.open().cell?.stateChangePos();
  }

  /** True once the battle has begun: the board can't be changed any more. */
  private get isClosed(): boolean {
    return MyS3D.g?.finish_sc?.isBattle ?? false;
  }

  private place(soldier: Node3D, dock: DockScript, row: RoleTemp, kind: CellKind): void {
    const home = MyS3D.g;
    if (!home || !MyS3D.main) return;
    soldier.active = true;
    const size = boardSize(soldier);
    W.TR3.addChild(MyS3D.main.scene3D, soldier, { lp: dock.pos, le: 0, ls: size });
    dock.takeIn(soldier, row, kind);
    changePlayerMat(soldier);
    Tween.from(soldier, { localScale: new Vec3(size * ARRIVAL_SIZE) }, ARRIVAL_TIME, eases.cubicOut);
    if (GameData.isFinish) home.mArmy.addRole(PLAYER_TEAM, soldier);
    if (this.isClosed) soldier.getComponent(RoleScript)?.goFinishStandby();
    if (kind === 'gold' || kind === 'playMuc') this.AutoMerge();
  }

  private drop(held: CellScript, dock: DockScript, other: CellScript | null): void {
    switch (dropOn(held, dock.isFree(), other)) {
      case 'merge':
        claim(held, other!);
        join(held, other!);
        return;
      case 'swap':
        other!.dock = held.dock;
        held.dock = dock;
        other!.stateChangePos();
        break;
      case 'move':
        held.dock.stateFree();
        held.dock = dock;
        dock.stateBusy();
    }
    held.stateChangePos();
  }
}

/** The only merge board, used by all levels. */
export const Synthetic = new MergeBoard();
