import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { changeEnemyMat } from '../../../shared/soldier-looks';
import type { LevelBuild } from '../../level-build';
import { EnemyScript } from '../roles/enemy-script';
import { SOLDIER_SIZE } from '../roles/soldier-size';
import { FIXED_PIECES } from '../scene/home-content';
import { fillMarkers } from './fill-markers';
import { GateSideScript } from './gate-side-script';
import { behaviourOf, enemyAt, pieceAt } from './marker-names';

/** How far before the finish line the board's camera still sees a head. */
const SEEN_FROM_BOARD = 10;

/** Builds a level on the bare markers of its file. */
export class MapScript extends W.BaseScript3D {
  private build!: LevelBuild;

  override onAwake(): void {
    super.onAwake();
    this.build = MyS3D.g!.build;
  }

  initMap(done: () => void): void {
    this.setProp(done);
  }

  /** Gates, obstacles and the pickup. */
  setProp(done: () => void): void {
    const furnish = (piece: Node3D, marker: Node3D, id: number) => this.setCompByName(id, piece, marker);
    fillMarkers(this.build, this.group('hp'), this.getRidByName, furnish, done);
  }

  readonly getRidByName = pieceAt;

  /** Sets a piece going. */
  setCompByName(id: number, piece: Node3D, marker: Node3D): void {
    const behaviour = behaviourOf(id);
    if (behaviour !== GateSideScript) {
      if (behaviour) W.Comp.auto(piece, behaviour, true);
      return;
    }
    // "multiplyparent0_+5_x2": each gate takes the next part of the name.
    const [, ...operations] = marker.name.split('_');
    W.TR3.FindMul(piece, ['gate'], true).forEach((gate, i) => {
      gate.active = true;
      W.Comp.auto(gate, GateSideScript, true).initGate(operations[i]);
    });
  }

  addEnemy(done?: () => void): void {
    fillMarkers(this.build, this.group('hp_enemy'), enemyAt, this.placeEnemy, done);
  }

  /** Null when the area cannot be had. */
  addFinish(done: (area: Node3D | null) => void): void {
    this.build.G(FIXED_PIECES.finishArea, (area) => {
      if (area) {
        W.Comp.destroy(area);
        this.owner.getChildByName('finish')?.addChild(area);
        W.TR3.SetTR(area, { lp: 0 });
      }
      done(area);
    });
  }

  /** Who stands right before the finish line makes way: the board's camera looks down on him. */
  clearLine(): void {
    const line = this.owner.getChildByName('finish')!.transform.position.z;
    for (const { children, transform } of this.group('hp_enemy')) {
      if (transform.position.z > line - SEEN_FROM_BOARD) children[0]?.getComponent(EnemyScript)?.goDead();
    }
  }

  private placeEnemy(model: Node3D): void {
    W.Comp.destroy(model);
    W.TR3.SetTR(model, { ls: SOLDIER_SIZE });
    W.Comp.auto(model, EnemyScript, true);
    changeEnemyMat(model);
  }

  /** A direct child: the finish area brings groups of the same names. */
  private group(name: string): readonly Node3D[] {
    return this.owner.getChildByName(name)?.children ?? [];
  }
}
