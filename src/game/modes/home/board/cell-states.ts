import { clock, eases, Tween } from '../../../../engine';
import * as W from '../../../../framework';
import { BaseState } from '../../../shared/base-state';
import { MyS3D } from '../../../shared/my-s3d';
import type { CellScript } from './cell-script';
import { becomeNext } from './merge-result';

/** Milliseconds after a change of dock in which a soldier can't be picked up. */
const SETTLE = 100;
/** Units by which two merging soldiers swing apart, and milliseconds for that. The way back takes equally long. */
const SWING = 1;
const SWING_TIME = 200;

export class FSMCellFSMStand extends BaseState<CellScript> {
  static readonly instance = new FSMCellFSMStand();

  override Enter({ owner }: CellScript): void {
    W.IPhy.sGM(owner, 'Cell');
    W.Tag.set(owner, 'cell_in_dock');
  }
}

/** State of a soldier whom the player holds. */
export class FSMCellFSMPickUp extends BaseState<CellScript> {
  static readonly instance = new FSMCellFSMPickUp();

  override Execute({ owner, target_pos }: CellScript): void {
    if (target_pos) owner.transform.position = target_pos;
  }
}

export class FSMCellFSMChangeDock extends BaseState<CellScript> {
  static readonly instance = new FSMCellFSMChangeDock();

  override Enter(cell: CellScript): void {
    W.IPhy.sGM(cell.owner, 'Default');
    cell.target_pos = null;
    cell.owner.transform.position = cell.dock.pos;
    clock.once(SETTLE, cell, cell.stateStand);
  }
}

export class FSMCellFSMMergeTween extends BaseState<CellScript> {
  static readonly instance = new FSMCellFSMMergeTween();

  override Enter(cell: CellScript): void {
    const { owner, left } = cell;
    MyS3D.g?.screen?.showHint(0);
    MyS3D.g?.mArmy.removeRole(owner);
    const positionX = owner.transform.position.x + (left ? SWING : -SWING);
    const swing = Tween.to(owner, { positionX }, SWING_TIME, eases.quadOut, () => {
      if (left) cell.dead();
      else becomeNext(cell);
    });
    W.DTw.Loops(swing, 2, 1);
  }
}

export class FSMCellFSMDead extends BaseState<CellScript> {
  static readonly instance = new FSMCellFSMDead();

  override Enter(cell: CellScript): void {
    cell.dead();
  }
}
