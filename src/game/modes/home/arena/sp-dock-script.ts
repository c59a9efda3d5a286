import { Collider } from '../../../../collision';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { DockScript } from '../board/dock-script';

/** Sets up the finish area: its finish line, its ground and the merge board's docks, each a place for one soldier. */
export class SPDockScript extends W.BaseScript3D {
  /** The docks of the merge board, by index. */
  dock_list: DockScript[] = [];
  /** Parent node of the docks. */
  DockMG: Node3D | null = null;
  ground: Node3D | null = null;
  fin_col: Node3D | null = null;

  override onEnable(): void {
    const { owner } = this;
    this.DockMG = W.TR3.Find(owner, 'hp_player');
    this.ground = W.TR3.Find(owner, 'BG');
    this.fin_col = W.TR3.Find(owner, 'fin_col');
    if (this.ground) W.IPhy.sGM(this.ground, 'Ground');
    const line = this.fin_col?.getComponent(Collider);
    if (line) line.enabled = true;
    this.dock_list = (this.DockMG?.children ?? []).map((node, index) => {
      W.Comp.destroy(node);
      const dock = W.Comp.auto(node, DockScript, true);
      dock.initDock(index);
      return dock;
    });
  }

  getAFreeDock(): DockScript | null {
    return this.dock_list.find((dock) => dock.isFree()) ?? null;
  }

  getAFreeDockByIndex(index: number): DockScript | null {
    const dock = this.dock_list[index];
    return dock?.isFree() ? dock : null;
  }

  resetDock(): void {
    for (const dock of this.dock_list) dock.stateFree();
  }
}
