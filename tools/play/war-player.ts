import type { GameSceneUI } from '../../src/game';
import { Phase } from '../../src/game/modes/phase';
import { Player, type Sight } from './player';

/** Where a swipe begins, how long it is, and how far its end may miss the target: pixels in a phone-sized window. */
const THUMB = { x: 180, y: 400 };
const STROKE = 110;
const BESIDE = 45;

const WAYS = { up: [0, 1], down: [0, -1], left: [-1, 0], right: [1, 0] } as const;
type Way = keyof typeof WAYS;
export const ALL_WAYS = Object.keys(WAYS) as Way[];

interface Room {
  /** Position relative to the hero's room, counted in rooms. */
  right: number;
  up: number;
  /** Strength of the opponent in the room; 0 for a closed chest, null if neither is there. */
  number: number | null;
  trap: boolean;
}

/** What a player sees in the War mode. */
export interface WarSight extends Sight {
  level: number;
  gold: number;
  /** The hero's strength, shown above him. */
  number: number;
  /** True if the hero can be moved by a swipe. */
  free: boolean;
  rooms: Room[];
  opponents: number;
}

export class WarPlayer extends Player<WarSight> {
  override look(): Promise<WarSight> {
    return this.page.evaluate(() => {
      const mode = Game.MyS3D.mode as { screen?: { tag: { index: number } } | null } | null;
      const war = Game.MyS3D.game as GameSceneUI | null;
      const hero = war?.role_sc;
      const at = hero?.role.transform.position;
      const markers = war?.map?.getChildByName('hp_role')?.children ?? [];
      const rooms = markers.map((marker) => {
        const { x, z } = marker.transform.position;
        const occupant = marker.children[0];
        const opponent = occupant?.getComponent(Game.WarEnemyScript);
        const isChest = occupant?.getComponent(Game.WarChestScript)?.phy0?.enabled;
        return {
          right: Math.round(((at?.x ?? 0) - x) / 5.65),
          up: Math.round((z - (at?.z ?? 0)) / 5.7),
          number: opponent?.hp ?? (isChest ? 0 : null),
          trap: Boolean(occupant?.getComponent(Game.WarPropScript)),
        };
      });
      return {
        phase: mode?.screen?.tag.index ?? null,
        screens: UI.root.children.map((screen) => screen.madeFrom?.url ?? ''),
        level: Game.CacheData.getWarGrade(),
        gold: W.ICache.getGold(),
        number: hero?.hp ?? 0,
        free: hero?.isMoveRo() ?? false,
        rooms,
        opponents: rooms.filter(({ number }) => number).length,
      };
    });
  }

  async swipe(way: Way): Promise<void> {
    const [right, up] = WAYS[way];
    const end = { x: THUMB.x + right * STROKE, y: THUMB.y - up * STROKE };
    await this.stroke(THUMB, this.thumb.near(end, BESIDE));
  }

  /** Moves on until there is no good move left. */
  async playLevel(): Promise<void> {
    while (await this.move());
  }

  /** Makes the next good move. False if there is none. */
  async move(): Promise<boolean> {
    const way = await this.nextWay();
    if (!way) return false;
    await this.swipe(way);
    await this.wait(950);
    return true;
  }

  /** Waits until the hero can move. Returns the direction towards a chest or the weakest opponent he can beat. */
  async nextWay(): Promise<Way | null> {
    const sight = await this.until(({ free }) => free);
    return sight.phase === Phase.Running ? wayOn(sight) : null;
  }
}

/**
 * First step towards a chest or the weakest opponent, through empty rooms and never into a trap. Null if none can be
 * reached.
 */
function wayOn({ rooms, number }: WarSight): Way | null {
  const roomAt = (right: number, up: number) => rooms.find((room) => room.right === right && room.up === up);
  const known = new Set<Room>();
  const places: { right: number; up: number; first: Way | null }[] = [{ right: 0, up: 0, first: null }];
  let best: { number: number; first: Way } | null = null;
  for (const { right, up, first } of places) {
    for (const way of ALL_WAYS) {
      const room = roomAt(right + WAYS[way][0], up + WAYS[way][1]);
      if (!room || known.has(room) || room.trap || (room.number ?? 0) > number) continue;
      known.add(room);
      const begin = first ?? way;
      if (room.number === null) places.push({ right: room.right, up: room.up, first: begin });
      else if (!best || room.number < best.number) best = { number: room.number, first: begin };
    }
  }
  return best?.first ?? null;
}
