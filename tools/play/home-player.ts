import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { Player, type Sight } from './player';
import type { Spot } from './thumb';

/** Page pixels that move the crowd by one unit, in a window of phone size. */
export const UNIT = 36;
/** Where a finger comes down to lead the crowd. */
export const FINGER = { x: 180, y: 480 };
/** How often the thumb is lifted before a turn, and comes down elsewhere. */
const LIFTS = 0.3;

/** Of the merge board. */
export const DOCKS = 15;
/** Units from a dock to its soldier's hat. */
export const HAT = 2.5;
/** Place of the plate that takes soldiers off the board. */
export const PLATE = -1;

/** What a player knows of the Home mode. */
export interface HomeSight extends Sight {
  level: number;
  gold: number;
  crowd: number;
  /** Distance from the start, and from the middle of the track. */
  way: number;
  side: number;
  /** Models of the merge board's soldiers by dock, and what is saved of them. */
  board: Record<number, number>;
  saved: string;
}

/** Plays the Home mode. */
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
   * Leads the crowd: from each distance on it keeps to the side given there. Answers its size before each turn.
   * Lets go after the given distance. What ends or stops the run before finds the thumb in a swipe.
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

  /** The thumb comes down. Answers where it leads the crowd down the middle of the track. */
  private async takeCrowd(): Promise<Spot> {
    const { side } = await this.look();
    const { x, y } = this.thumb.place();
    // Not yet there: a finger that doesn't move leads nobody.
    await this.touch('touchStart', x - side * UNIT, y + 5);
    return { x, y };
  }

  private async lift(): Promise<void> {
    await this.touch('touchEnd');
    await this.wait(this.thumb.rest());
  }

  /** False when something has ended or stopped the run before that distance, as the pickup's offer does. */
  private async runTo(distance: number): Promise<boolean> {
    for (;;) {
      const isThere = await this.page.evaluate((way) => {
        const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
        // Files that are on their way arrive between the calls only.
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

  /** Closes the offer that the pickup opens in the run, when it is there. */
  async refuseOffer(): Promise<HomeSight> {
    const sight = await this.look();
    if (!sight.screens.includes('ui://UpGrade/Main')) return sight;
    // It takes a moment to come in.
    await this.wait(800);
    await this.press('btn_close');
    return this.until(({ screens }) => screens.length === 1);
  }

  /** Takes the soldier of one dock to another, or onto the plate. */
  async drag(from: number, to: number): Promise<void> {
    const { board } = await this.look();
    const start = await this.figure(from);
    const end = board[to] ? await this.figure(to) : (await this.seen([to]))[0];
    await this.stroke(start, end);
  }

  /** Where a finger takes a dock's soldier: those before him hide some of him. A tap leaves him where he is. */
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
    throw new Error(`Nothing is seen of the soldier on dock ${dock}`);
  }

  /** Where docks are in the window, or what stands so many units above them. */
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
