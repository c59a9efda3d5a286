import { GateSign, readOperation } from '../../../game/modes/operation';

export interface Finish {
  /** Scale of the road's node along the track, chosen so that the road ends at the finish area. */
  road: number;
  /** Distance by which the road and the scenery are moved back, towards the start. */
  back?: number;
}

/** Allowed z positions of the finish line, each with its values for the road. */
export const FINISHES = {
  160.2: { road: 222.66 },
  170.77: { road: 235.75 },
  189.75: { road: 260.1, back: 0.5 },
  190.25: { road: 260.1 },
  200.16: { road: 272.5 },
} satisfies Record<number, Finish>;

/** A row of the table `TRACKS`. The comment on that table explains the format of the strings. */
export interface TrackRow {
  finish: keyof typeof FINISHES;
  track: string;
  /** Groups of enemies. Left out for tracks on which every enemy has a fixed position. */
  enemies?: string;
  /** Height (y) of the last enemy; 0 by default. */
  lastEnemy?: number;
  gates: string;
  obstacles: number;
  kinds: string;
}

export interface TrackMarker {
  z: number;
  /** "pair", "gate", "pickup" or the name of an obstacle. */
  what: string;
  /** Operations of the gates on the size of the crowd, e.g. "+5". */
  operations: string[];
  x?: number;
  /** Skips the default rotation, so that the piece lies along the track instead of across it. */
  along?: boolean;
}

export interface EnemyGroup {
  from: number;
  to: number;
  count: number;
}

const MARKER = /^([\d.]+) ([a-z_\d]+)((?: \S\d+)*)(?: at (-?[\d.]+))?( along)?$/;
const GROUP = /^([\d.]+)(?:-([\d.]+))? \((\d+)\)$/;

export function readTrack({ track, gates, obstacles }: TrackRow): TrackMarker[] {
  const markers = track.split('; ').map((text): TrackMarker => {
    const [, z, what, signs, x, along] = matched(text, MARKER);
    const operations = signs.split(' ').slice(1);
    const unknown = operations.find((operation) => readOperation(operation).com === GateSign.none);
    if (unknown) throw new Error(`"${unknown}" is no kind of gate`);
    const side = x === undefined ? {} : { x: Number(x) };
    return { z: Number(z), what, operations, along: Boolean(along), ...side };
  });
  const count = (...kinds: string[]) => markers.filter(({ what }) => kinds.includes(what)).length;
  check(`${count('pair')}+${count('gate')}`, gates);
  check(markers.length - count('pair', 'gate', 'pickup'), obstacles);
  check(count('pickup'), 1);
  return markers;
}

export function readEnemies({ enemies = '', kinds }: TrackRow): EnemyGroup[] {
  const groups = enemies.split('; ').map((text): EnemyGroup => {
    const [, from, to = from, count] = matched(text, GROUP);
    return { from: Number(from), to: Number(to), count: Number(count) };
  });
  check(
    groups.reduce((sum, group) => sum + group.count, 0),
    readKinds(kinds).length,
  );
  return groups;
}

/** Returns the merge level of each enemy, from the numbers of enemies per merge level: "3/0/1" gives [1, 1, 1, 3]. */
export const readKinds = (kinds: string): number[] =>
  kinds.split('/').flatMap((count, i) => new Array<number>(Number(count)).fill(i + 1));

function matched(text: string, pattern: RegExp): string[] {
  const found = pattern.exec(text);
  if (!found) throw new Error(`"${text}" is no part of a track`);
  return found;
}

function check(found: unknown, said: unknown): void {
  if (found !== said) throw new Error(`the track has ${found}, its table says ${said}`);
}
