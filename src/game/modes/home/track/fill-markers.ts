import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { LevelBuild } from '../../level-build';

/**
 * Puts a gate, an obstacle or an enemy on each marker node that needs one, as soon as it is loaded. `done` is called
 * once, when the last marker is filled or nothing is left to load.
 */
export function fillMarkers(
  build: LevelBuild,
  markers: readonly Node3D[],
  pieceOf: (marker: string) => number,
  furnish: (piece: Node3D, marker: Node3D, id: number) => void,
  done?: () => void,
): void {
  let open = markers.length;
  let ended = false;
  const end = () => {
    if (ended) return;
    ended = true;
    done?.();
  };
  const answer = (marker: Node3D, piece: Node3D | null, id = 0) => {
    open--;
    if (piece) {
      W.TR3.addChild(marker, piece);
      furnish(piece, marker, id);
    }
    if (open === 0 || (piece && marker === markers[markers.length - 1])) end();
  };
  if (open === 0) end();
  for (const marker of [...markers]) {
    const id = pieceOf(marker.name);
    if (id) build.G(id, (piece) => answer(marker, piece, id));
    else answer(marker, null);
  }
}
