import { COLUMNS, DOCK_ROWS, PLATE } from '../../runner/merge-board';
import { type Drawing, drawing, fade, roundBox } from '../../screens/art/drawing';

/** Pixels per world unit. */
const UNIT = 40;
const FIELD = 2.06;
/** Distance from a field's centre back to its soldier, in world units. The fields' colliders are offset as well. */
const BEHIND = 0.1;

/** One field of the merge board, drawn as a shallow tray. */
function field(x: number, z: number): string {
  const left = (x - PLATE.x + PLATE.width / 2 - FIELD / 2) * UNIT;
  const top = (PLATE.z - z - BEHIND + PLATE.length / 2 - FIELD / 2) * UNIT;
  const edge = FIELD * UNIT;
  return [
    roundBox(left, top, edge, edge, 18, '#b98a4c'),
    roundBox(left + 2, top + 6, edge - 4, edge - 8, 16, '#fff6dc'),
    roundBox(left + 2, top + 6, edge - 4, edge - 8, 16, fade('#f2dcae', '#fff3d2', '#fffaea')),
  ].join('');
}

const width = PLATE.width * UNIT;
const height = PLATE.length * UNIT;

/** Ground plate of the merge board. Rotated by 180 degrees, because the mesh shows its texture upside down. */
export const boardPlate: Drawing = drawing(
  width,
  height,
  `<g transform="rotate(180 ${width / 2} ${height / 2})">`,
  roundBox(0, 0, width, height, 24, '#9a6c36'),
  roundBox(0, 0, width, height - 7, 24, fade('#eec488', '#dba866')),
  ...DOCK_ROWS.flatMap((z) => COLUMNS.map((x) => field(x, z))),
  '</g>',
);
