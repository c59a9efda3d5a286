import { GateSign, readOperation } from '../../../game/modes/operation';

export interface Finish {
  /** Length of the road's mesh: it ends there. */
  road: number;
  /** How far the road and the scenery lie back. */
  back?: number;
}

/** Where a track may end. */
export const FINISHES = {
  160.2: { road: 222.66 },
  170.77: { road: 235.75 },
  189.75: { road: 260.1, back: 0.5 },
  190.25: { road: 260.1 },
  200.16: { road: 272.5 },
} satisfies Record<number, Finish>;

/** A track as its table says it. */
export interface TrackRow {
  finish: keyof typeof FINISHES;
  track: string;
  /** Left out where every enemy has a place of its own. */
  enemies?: string;
  /** Height of the last enemy. */
  lastEnemy?: number;
  gates: string;
  obstacles: number;
  kinds: string;
}

export interface TrackMarker {
  z: number;
  /** "pair", "gate", "pickup" or the name of an obstacle. */
  what: string;
  /** What the gates do, such as "+5". */
  operations: string[];
  x?: number;
  /** Not turned across the track as its kind is. */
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

/** "3/0/1" are the kinds 1, 1, 1 and 3. */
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
