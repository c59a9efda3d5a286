import { Player, type Sight } from './player';

declare const Game: typeof import('../../src/game');
declare const W: typeof import('../../src/framework');

/** Where the finger comes down, and how far it goes: pixels in a window of phone size. */
const FINGER = { x: 180, y: 400 };
const STROKE = 90;

const WAYS = { up: [0, -1], down: [0, 1], left: [-1, 0], right: [1, 0] } as const;
export type Way = keyof typeof WAYS;

interface Room {
  /** From the hero, in rooms: to the right, and up. */
  right: number;
  up: number;
  /** What waits there: 100 for a chest, below 0 for a trap, null for nobody. */
  number: number | null;
}

/** What a player knows of the War mode. */
export interface WarSight extends Sight {
  level: number;
  gold: number;
  /** The hero's number. */
  number: number;
  /** He takes a swipe. */
  free: boolean;
  rooms: Room[];
}

/** Plays the War mode. */
export class WarPlayer extends Player<WarSight> {
  override look(): Promise<WarSight> {
    return this.page.evaluate(() => {
      const war = Game.MyS3D.game as import('../../src/game').GameSceneUI | null;
      const hero = war?.role_sc;
      const at = hero?.role.transform.position;
      const markers = war?.map?.getChildByName('hp_role')?.children ?? [];
      const rooms = markers.map((marker) => {
        const { x, z } = marker.transform.position;
        const behaviours = (marker.children[0]?.components ?? []) as unknown as { hp?: number }[];
        const there = behaviours.find(({ hp }) => hp !== undefined);
        const [, kind, value] = marker.name.split('_');
        const isOpen = kind === 'chest' && !marker.children[0]?.components[0].enabled;
        const number = kind === 'chest' ? 100 : Number(value ?? kind);
        return {
          right: Math.round(((at?.x ?? 0) - x) / 5.65),
          up: Math.round((z - (at?.z ?? 0)) / 5.7),
          number: there && !isOpen ? number : null,
        };
      });
      return {
        phase: war?.screen?.tag.index ?? null,
        screens: UI.root.children.map((screen) => screen.item?.url ?? ''),
        level: Game.CacheData.getWarGrade(),
        gold: W.ICache.getGold(),
        number: hero?.hp ?? 0,
        free: hero?.isMoveRo() ?? false,
        rooms,
      };
    });
  }

  async swipe(way: Way): Promise<void> {
    const [x, y] = WAYS[way];
    await this.touch('touchStart', FINGER.x, FINGER.y);
    await this.touch('touchMove', FINGER.x + x * STROKE, FINGER.y + y * STROKE);
    await this.touch('touchEnd');
  }
}

declare const UI: typeof import('../../src/ui');
