import { classes } from '../../engine';
import type { ComponentRecord, Node3D } from '../../scene3d';
import { ParseScript } from '../scripts/parse-script';
import { RoadMode } from './road-place';

interface CrossingRecord extends ComponentRecord {
  mode?: RoadMode;
  main_name?: string;
  cross_names?: string[];
}

/** Marks the end of a road and lists the roads that continue from there. */
export class RoadCrossing extends ParseScript {
  static readonly _n = 'RoadCrossing';

  mode = RoadMode.None;
  main_name = '';
  cross_names: string[] = [];
  /** The crossing's parent node, which is the road that ends here. Null if the parent isn't named `main_name`. */
  main: Node3D | null = null;
  /** The roads that continue from here, by name: siblings of the parent node whose names are in `cross_names`. */
  readonly cross = new Map<string, Node3D>();

  override _parse({ mode, main_name, cross_names }: CrossingRecord): void {
    this.mode = mode ?? RoadMode.None;
    this.main_name = main_name ?? '';
    this.cross_names = cross_names ?? [];
  }
  override _cloneTo(other: RoadCrossing): void {
    const { mode, main_name, cross_names } = this;
    Object.assign(other, { mode, main_name, cross_names });
  }

  override onEnable(): void {
    super.onEnable();
    const { parent } = this.owner;
    this.main = parent?.name === this.main_name ? parent : null;
    this.cross.clear();
    for (const node of parent?.parent?.children ?? []) {
      if (node !== parent && this.cross_names.includes(node.name)) this.cross.set(node.name, node);
    }
  }
}

classes.register(RoadCrossing._n, RoadCrossing);
