import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { TowerTowerScript } from './tower-tower-script';

/** Builds a level's towers at the marker nodes of the level's 3D layout. */
export class TowerMapScript extends W.BaseScript3D {
  /** Parent node of the towers. */
  Hp!: Node3D;
  tower_list: readonly Node3D[] = [];

  override onEnable(): void {
    this.Hp = this.owner.getChildByName('Hp')!;
    this.tower_list = this.Hp.children;
  }

  initMap(done?: () => void): Promise<void> {
    return this.setProp(done);
  }

  /** Builds all towers with the occupants of their rooms, then calls `done`, unless the level has ended meanwhile. */
  async setProp(done?: () => void): Promise<void> {
    const mode = MyS3D.tower!;
    // The number in a node's name, such as "tower_2", is the tower's index.
    const towers = this.tower_list.map((node) => {
      const tower = W.Comp.auto(node, TowerTowerScript, true);
      tower.init(Number(node.name.split('_')[1]));
      return tower;
    });
    mode.tower_list.splice(0, mode.tower_list.length, ...towers);
    mode.new_add_tower = towers[0];
    const { build } = mode;
    await Promise.all(towers.map((tower) => tower.raise(tower.owner.getChildByName('hp')!.children)));
    if (!build.over) done?.();
  }
}
