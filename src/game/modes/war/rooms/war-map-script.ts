import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { ENEMY_TEAM } from '../../../shared/teams';
import type { LevelBuild } from '../../level-build';
import { WarEnemyScript } from '../roles/war-enemy-script';
import { SOLDIER_SIZE } from '../soldier-size';
import { type Occupant, occupantOf, PIECES } from './occupants';
import { WarChestScript } from './war-chest-script';
import { WarDoorScript } from './war-door-script';
import { WarPropScript } from './war-prop-script';

/** Places the doors, opponents, traps and chests at the marker nodes of a level's 3D layout. */
export class WarMapScript extends W.BaseScript3D {
  private build!: LevelBuild;

  override onAwake(): void {
    super.onAwake();
    this.build = MyS3D.game!.build;
  }

  // The following methods call `done` when the pieces are placed, but not if the level has ended meanwhile.

  initMap(done?: () => void): Promise<void> {
    return this.setProp(done);
  }

  /** Places the doors. */
  async setProp(done?: () => void): Promise<void> {
    const doors = await Promise.all(this.group('hp_door').map((marker) => this.stand(marker, PIECES.door)));
    if (this.build.over) return;
    for (const door of doors) if (door) W.Comp.auto(door, WarDoorScript, true);
    done?.();
  }

  /** Places opponents, traps and chests. */
  async addEnemy(done?: () => void): Promise<void> {
    const markers = this.group('hp_role');
    const occupants = markers.map(({ name }, i) => occupantOf(name, i));
    const carried = occupants.flatMap(({ carries }) => carries ?? []);
    // Loads the models while the nodes for them are being placed. The build fails if a model can't be loaded: without
    // an opponent, the level might be impossible to win.
    const files = this.build.need(...carried);
    // Resets the markers' rotation: the points at which the hero stops before an opponent must be aligned with the
    // rooms.
    for (const { transform } of markers) transform.localRotationEulerY = 0;
    const placing = Promise.all(
      occupants.map(async ({ piece }, i) => {
        const holder = await this.stand(markers[i], piece);
        // Hides the number that the pooled node still shows from an earlier level.
        const number = holder?.getChildByName('tex_num');
        if (number) number.active = false;
        return holder;
      }),
    );
    const [holders] = await Promise.all([placing, files]);
    // Adds all models in the same frame: a model added earlier would be seen in its room before it drops into it.
    const figures = (await this.build.all(carried)).values();
    if (this.build.over) return;
    occupants.forEach((occupant, i) => {
      const figure = occupant.carries ? (figures.next().value ?? null) : null;
      const holder = holders[i];
      if (holder) this.enliven(occupant, holder, figure);
    });
    done?.();
  }

  private enliven({ piece, number }: Occupant, holder: Node3D, carried: Node3D | null): void {
    if (carried) put(holder, carried);
    if (piece === PIECES.chest) {
      holder.transform.localRotationEulerY = 180;
      W.Comp.auto(holder, WarChestScript, true);
    } else if (piece === PIECES.trap) {
      const trap = W.Comp.auto(holder, WarPropScript, true);
      if (carried) trap.init(carried, number);
    } else {
      MyS3D.game?.mArmy.addRoleV2(ENEMY_TEAM, holder);
      const enemy = W.Comp.auto(holder, WarEnemyScript, true);
      if (!carried) return;
      W.TR3.SetTR(carried, { lp: 0, le: 0, ls: SOLDIER_SIZE });
      enemy.init(carried, number);
    }
  }

  /** Adds a piece from its pool to `parent`. The piece gets its script later, when all pieces are placed. */
  private async stand(parent: Node3D, id: number): Promise<Node3D | null> {
    const piece = await this.build.g(id);
    if (piece) put(parent, piece);
    return piece;
  }

  private group(name: string): readonly Node3D[] {
    return this.owner.getChildByName(name)?.children ?? [];
  }
}

/** Adds a pooled piece to a parent node, without the components from its last use. */
function put(parent: Node3D, piece: Node3D): void {
  W.Comp.destroy(piece);
  W.TR3.addChild(parent, piece);
}
