import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { Player, type Sight } from './player';
import type { Spot } from './thumb';

/** Pixels that the finger must move to shift the crowd by one unit, in a phone-sized window. */
export const UNIT = 36;
/** Where a finger touches down to lead the crowd, in pixels. */
export const FINGER = { x: 180, y: 480 };
/** Probability that the thumb is lifted before a turn and touches down somewhere else. */
const LIFTS = 0.3;

/** Number of docks on the merge board; each holds one soldier. */
export const DOCKS = 15;
/** Height of a soldier's hat above his dock, in scene units. */
export const HAT = 2.5;
/** Used instead of a dock's index for the plate that deletes soldiers. */
export const PLATE = -1;

/** What a player sees in the Home mode. */
export interface HomeSight extends Sight {
  level: number;
  gold: number;
  crowd: number;
  /** Position of the crowd: `way` is the distance from the start, `side` the offset from the middle of the track. */
  way: number;
  side: number;
  /** Resource ids of the soldiers on the merge board, by dock. `saved` is the saved board as JSON. */
  board: Record<number, number>;
  saved: string;
}

export class HomePlayer extends Player<HomeSight> {
  override look(): Promise<HomeSight> {
    return this.page.evaluate(() => {
      const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
      return {
        phase: home?.screen?.tag.index ?? null,
        level: W.ICache.getGrade(),
        gold: W.ICache.getGold(),
        crowd: home?.role_sc?.getCellListNum() ?? 0,
        way: home?.role?.transform.position.z ?? 0,
        side: home?.role?.transform.position.x ?? 0,
        board: Object.fromEntries(
          Game.Synthetic.cells.map(({ dock, role_temp }) => [dock.index, role_temp.rid]),
        ),
        saved: String(W.Cache.get('cell_date')),
        screens: UI.root.children.map((screen) => screen.madeFrom?.url ?? ''),
      };
    });
  }

  /**
   * Leads the crowd to the distance `end`, then lifts the thumb. From the distance `way` of each turn on, the crowd
   * keeps to the offset `side`. Returns the crowd's size before each turn. If something ends or pauses the run earlier,
   * swipes once more, which must not press anything.
   */
  async run(turns: readonly (readonly [way: number, side: number])[], end = 1000): Promise<number[]> {
    const sizes: number[] = [];
    let middle = await this.takeCrowd();
    for (const [way, side] of turns) {
      if (!(await this.runTo(Math.min(way, end))) || way > end) break;
      sizes.push((await this.look()).crowd);
      if (this.thumb.happens(LIFTS)) {
        await this.lift();
        middle = await this.takeCrowd();
      }
      await this.glide({ x: middle.x - side * UNIT, y: middle.y });
    }
    const isStopped = !(await this.runTo(end));
    await this.lift();
    if (isStopped) await this.swipeOn();
    return sizes;
  }

  /** Touches down. Returns where the thumb must be to lead the crowd along the middle of the track. */
  private async takeCrowd(): Promise<Spot> {
    const { side } = await this.look();
    const { x, y } = this.thumb.place();
    // Touches down 5 pixels below the returned place, so that the finger moves when it goes there: the crowd only
    // follows a moving finger.
    await this.touch('touchStart', x - side * UNIT, y + 5);
    return { x, y };
  }

  private async lift(): Promise<void> {
    await this.touch('touchEnd');
    await this.wait(this.thumb.rest());
  }

  /**
   * Plays until the crowd reaches a distance. False if something ends or pauses the run before, such as the pickup's
   * offer.
   */
  private async runTo(distance: number): Promise<boolean> {
    for (;;) {
      const isThere = await this.page.evaluate((way) => {
        const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
        // At most 20 checks per `evaluate`, as files can only arrive between these calls.
        for (let looks = 0; looks < 20; looks++) {
          if (home.screen?.tag.index !== 2 || UI.root.children.length > 1) return false;
          if ((home.role?.transform.position.z ?? 0) >= way) return true;
          playFrames(3);
        }
        return null;
      }, distance);
      if (isThere !== null) return isThere;
    }
  }

  /** Closes the offer that the pickup opens during the run, if it is there. */
  async refuseOffer(): Promise<HomeSight> {
    const sight = await this.look();
    if (!sight.screens.includes('ui://UpGrade/Main')) return sight;
    // The screen can only be pressed once it has opened fully.
    await this.wait(800);
    await this.press('btn_close');
    return this.until(({ screens }) => screens.length === 1);
  }

  /** Drags a soldier from one dock to another, or onto the delete plate. */
  async drag(from: number, to: number): Promise<void> {
    const { board } = await this.look();
    const start = await this.figure(from);
    const end = board[to] ? await this.figure(to) : (await this.seen([to]))[0];
    await this.stroke(start, end);
  }

  /**
   * Finds a point at which a dock's soldier can be grabbed, as others may hide parts of him. The taps for this don't
   * move him.
   */
  private async figure(dock: number): Promise<Spot> {
    for (let height = HAT; height >= 0; height -= 0.5) {
      const [at] = await this.seen([dock], height);
      await this.touch('touchStart', at.x, at.y);
      await this.wait(this.thumb.rest());
      const held = await this.page.evaluate(
        () => Game.Synthetic.cells.find(({ target_pos }) => target_pos)?.dock.index,
      );
      await this.glide(this.thumb.near(at));
      await this.touch('touchEnd');
      await this.wait(150);
      if (held === dock) return at;
    }
    throw new Error(`The soldier on dock ${dock} can't be grabbed at any point`);
  }

  /** Places of docks in the window, or of points `height` units above them. */
  seen(docks: number[], height = 0): Promise<Spot[]> {
    return this.page.evaluate(
      ([indexes, up]) => {
        const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
        const { left, clientScale } = Display.stage.fit;
        return indexes.map((dock) => {
          const { x, y, z } =
            home.spdock_scr!.dock_list[dock]?.pos ?? home.finish_sc!.Del!.transform.position;
          const at = new Engine.Vec3(x, y + up, z);
          W.TR3.WorldToScreen2(W.S3D.main!.camera, at, at);
          return { x: left + at.x * clientScale, y: at.y * clientScale };
        });
      },
      [docks, height] as const,
    );
  }
}
