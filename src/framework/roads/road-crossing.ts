import { classes } from '../../engine';
import type { ComponentRecord, Node3D } from '../../scene3d';
import { ParseScript } from '../scripts/parse-script';
import { RoadMode } from './road-place';

interface CrossingRecord extends ComponentRecord {
  mode?: RoadMode;
  main_name?: string;
  cross_names?: string[];
}

/** The end of a road, with the roads that go on from there. */
export class RoadCrossing extends ParseScript {
  static readonly _n = 'RoadCrossing';

  mode = RoadMode.None;
  main_name = '';
  cross_names: string[] = [];
  /** The road that it stands on, if that is the one it names. */
  main: Node3D | null = null;
  /** The roads beside that one, by name. */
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
