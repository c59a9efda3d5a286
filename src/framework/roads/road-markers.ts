import type { Node3D } from '../../scene3d';
import { find } from '../nodes/node-search';

/** Name prefix of the marker nodes along a road. A marker's x scale is the width of the road there. */
const PREFIX = 'rw_';

/** The marker nodes along a road, which define its width at each distance from the start. */
export class RoadMarkers {
  readonly nodes: Node3D[];
  private readonly widths: number[];
  private readonly lengths: number[] = [];

  constructor(road: Node3D) {
    const siblings = find(road, PREFIX, true)?.parent?.children ?? [];
    this.nodes = siblings.filter((node) => node.name.startsWith(PREFIX));
    this.widths = this.nodes.map((node) => node.transform.localScale.x);
  }

  measure(lengthOf: (marker: Node3D) => number): void {
    this.nodes.forEach((marker, at) => {
      this.lengths[at] = at === 0 ? 0 : lengthOf(marker);
    });
  }

  /**
   * Width of the road at a distance from its start, interpolated between the markers and extrapolated past the last
   * one. If two markers are at the same distance, the later one counts.
   */
  widthAt(length: number): number {
    const { lengths, widths } = this;
    if (length <= 0 || widths.length === 1) return widths[0];
    let at = 1;
    while (at < lengths.length - 1 && length > lengths[at]) at++;
    const way = lengths[at] - lengths[at - 1];
    const share = way > 0 ? (length - lengths[at - 1]) / way : 1;
    return widths[at - 1] + (widths[at] - widths[at - 1]) * share;
  }
}
