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

/** Distance before the finish line, in units, at which the camera above the merge board still shows enemies. */
const SEEN_FROM_BOARD = 10;

/** Puts gates, obstacles and enemies on a track, whose file has only marker nodes. */
export class MapScript extends W.BaseScript3D {
  private build!: LevelBuild;

  override onAwake(): void {
    super.onAwake();
    this.build = MyS3D.g!.build;
  }

  initMap(done: () => void): void {
    this.setProp(done);
  }

  /** Places gates, obstacles and pickups. */
  setProp(done: () => void): void {
    const furnish = (piece: Node3D, marker: Node3D, id: number) => this.setCompByName(id, piece, marker);
    fillMarkers(this.build, this.group('hp'), this.getRidByName, furnish, done);
  }

  readonly getRidByName = pieceAt;

  /** Adds the component that gives a piece its behaviour. Gates get their operations from the marker's name. */
  setCompByName(id: number, piece: Node3D, marker: Node3D): void {
    const behaviour = behaviourOf(id);
    if (behaviour !== GateSideScript) {
      if (behaviour) W.Comp.auto(piece, behaviour, true);
      return;
    }
    // With a marker named "multiplyparent0_+5_x2", the first gate gets "+5" and the second "x2".
    const [, ...operations] = marker.name.split('_');
    W.TR3.FindMul(piece, ['gate'], true).forEach((gate, i) => {
      gate.active = true;
      W.Comp.auto(gate, GateSideScript, true).initGate(operations[i]);
    });
  }

  addEnemy(done?: () => void): void {
    fillMarkers(this.build, this.group('hp_enemy'), enemyAt, this.placeEnemy, done);
  }

  /** Adds the finish area. `done` gets null if it can't be loaded. */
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

  /** Kills the enemies left right before the finish line: the camera above the merge board would show them. */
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

  /** Markers below the track's own child `name`: deeper in the tree, the finish area has nodes with the same names. */
  private group(name: string): readonly Node3D[] {
    return this.owner.getChildByName(name)?.children ?? [];
  }
}
