import { Phase } from '../../src/game/modes/phase';
import { type Drop, type LevelSlots, winningOrders } from '../../src/game/modes/tower/testing/winning-orders';
import { Player, type Sight } from './player';
import type { Spot } from './thumb';

/** What a player sees in the Tower mode. */
export interface TowerSight extends Sight {
  level: number;
  diamonds: number;
  /** The hero's strength, shown above him; null if there is no hero. */
  hero: number | null;
  /** True if the hero can be dragged. */
  free: boolean;
  /** Number of opponents left. */
  left: number;
}

export class TowerPlayer extends Player<TowerSight> {
  override look(): Promise<TowerSight> {
    return this.page.evaluate(() => {
      const { tower } = Game.MyS3D;
      return {
        phase: tower?.screen?.tag.index ?? null,
        level: Game.CacheData.getTowerGrade(),
        diamonds: W.ICache.getDiamond(),
        hero: tower?.role_sc?.hp ?? null,
        free: Game.GameData.istouch && !Game.GameData.isanim,
        left: tower?.mArmy.getTeamByID(1)?.role_list.length ?? 0,
        screens: UI.root.children.map((screen) => screen.madeFrom?.url ?? ''),
      };
    });
  }

  /** Chooses the hero's next room: one that still allows a win if possible, else any. Null if nobody is left. */
  async findDrop(): Promise<Drop | null> {
    const slots: LevelSlots = await this.page.evaluate(() => {
      const { role_sc, tower_list } = Game.MyS3D.tower!;
      const left = tower_list
        .slice(1)
        .map(({ rooms }) =>
          rooms.map(({ hp_room, hp_, enemy_list }) =>
            (hp_room?.children ?? [])
              .filter((_, i) => enemy_list.some((holder) => holder.parent === hp_.children[i + 1]))
              .map(({ name }) => name),
          ),
        );
      return [[[`player_${role_sc!.hp}`]], ...left];
    });
    const [best] = winningOrders(slots).next().value ?? [];
    if (best) return best;
    const tower = slots.findIndex((rooms, i) => i > 0 && rooms.some((names) => names.length > 0));
    return tower < 0 ? null : [tower, slots[tower].findIndex((names) => names.length > 0)];
  }

  /** Plays the running level until no opponent is left or the hero is beaten. */
  async playLevel(): Promise<void> {
    const isOver = ({ phase, left }: TowerSight) => phase !== Phase.Running || left === 0;
    const isFree = ({ free, phase, screens }: TowerSight) =>
      free && phase === Phase.Running && screens.length === 1;
    for (;;) {
      const sight = await this.until((seen) => isFree(seen) || isOver(seen));
      const next = isOver(sight) ? null : await this.findDrop();
      if (!next) return;
      await this.drop(next);
    }
  }

  /** Drags the hero into a room. */
  async drop(to: Drop): Promise<void> {
    const { hero, room } = await this.places(to);
    await this.stroke(hero, room);
    await this.wait(50);
  }

  /** Where a finger can grab the hero, and the centre of a room, in window pixels. */
  places(to: Drop): Promise<{ hero: Spot; room: Spot }> {
    return this.page.evaluate(
      ([towerAt, roomAt]) => {
        const { role, tower_list } = Game.MyS3D.tower!;
        const { sp3 } = tower_list[towerAt].rooms[roomAt];
        const { left, clientScale } = Display.stage.fit;
        const seen = ({ x, y, z }: { x: number; y: number; z: number }, up = 0) => {
          const at = new Engine.Vec3(x, y + up, z);
          W.TR3.WorldToScreen2(W.S3D.main!.camera, at, at);
          return { x: left + at.x * clientScale, y: at.y * clientScale };
        };
        return { hero: seen(role!.transform.position, 0.25), room: seen(sp3.transform.position) };
      },
      [to[0], to[1]] as const,
    );
  }
}
