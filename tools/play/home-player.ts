import type { CDPSession, Page } from 'playwright-core';
import type { CellScript } from '../../src/game/modes/home/board/cell-script';
import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import type { UIComponent, UIObject } from '../../src/ui';

declare const Engine: typeof import('../../src/engine');
declare const Display: typeof import('../../src/display');
declare const UI: typeof import('../../src/ui');
declare const W: typeof import('../../src/framework');
/** In the page: plays so many frames at once. */
declare let playFrames: (count: number) => void;

const FRAME = 1000 / 60;
/** Page pixels that move the crowd by one unit, in a window of phone size. */
const UNIT = 36;
/** Where the finger comes down to lead the crowd. */
export const FINGER = { x: 180, y: 480 };

/** What a player knows of the Home mode. */
export interface Sight {
  /** Page of the screen: 1 ready, 2 running, 3 merge, 4 attack; null while another screen is in its place. */
  phase: number | null;
  level: number;
  gold: number;
  crowd: number;
  /** Distance from the start. */
  way: number;
  /** Models of the merge board's soldiers by dock, and what is saved of them. */
  board: Record<number, number>;
  saved: string;
  /** Open screens, topmost last. */
  screens: string[];
}

/** Plays with real touches. The game's clock stands still between the calls, so a slow machine plays no worse. */
export class HomePlayer {
  private constructor(
    private readonly page: Page,
    private readonly touches: CDPSession,
  ) {}

  static async start(page: Page): Promise<HomePlayer> {
    await page.waitForFunction(() => 'Engine' in window && Engine.clock.frame > 1, undefined, {
      timeout: 60_000,
    });
    await page.evaluate((length) => {
      const { clock, frame } = Engine;
      const { step } = frame;
      let time = clock.now;
      clock.wallClock = () => time;
      frame.drawing = false;
      frame.step = () => {};
      Object.assign(window, {
        playFrames: (count: number) => {
          for (let i = 0; i < count; i++) {
            time += length;
            step.call(frame);
          }
        },
      });
    }, FRAME);
    return new HomePlayer(page, await page.context().newCDPSession(page));
  }

  async wait(ms: number): Promise<void> {
    await this.page.evaluate((count) => playFrames(count), Math.ceil(ms / FRAME));
  }

  /** Plays on until it holds. Files that are still on their way get time to arrive. */
  async until(holds: (sight: Sight) => boolean): Promise<Sight> {
    const end = Date.now() + 60_000;
    for (;;) {
      const sight = await this.look();
      if (holds(sight)) return sight;
      if (Date.now() > end) throw new Error(`It does not come: ${JSON.stringify(sight)}`);
      await this.wait(100);
      await this.page.waitForTimeout(1);
    }
  }

  look(): Promise<Sight> {
    return this.page.evaluate(() => {
      const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
      const isCell = (component: object): component is CellScript => 'isbuy' in component;
      const cells = [...(W.Tag.Fs('cell_in_dock') ?? [])].flatMap((node) =>
        (node as unknown as { components: object[] }).components.filter(isCell),
      );
      return {
        phase: home?.screen?.tag.index ?? null,
        level: W.ICache.getGrade(),
        gold: W.ICache.getGold(),
        crowd: home?.role_sc?.getCellListNum() ?? 0,
        way: home?.role?.transform.position.z ?? 0,
        board: Object.fromEntries(cells.map(({ dock, role_temp }) => [dock.index, role_temp.rid])),
        saved: String(W.Cache.get('cell_date')),
        screens: UI.root.children.map((screen) => screen.item?.url ?? ''),
      };
    });
  }

  /** What the level holds in memory, to find what an earlier one has left behind. */
  weigh(): Promise<Record<string, number>> {
    return this.page.evaluate(() => {
      // Any name contains the empty one.
      const nodes = W.TR3.FindMul(W.S3D.main!.scene3D, [''], true).length;
      return {
        nodes,
        timers: Engine.clock.pending,
        updates: Engine.frame.updates.length,
        scenes: Display.Scene2D.living.length,
        screens: UI.root.children.length,
      };
    });
  }

  /**
   * Leads the crowd: from each distance on it keeps to the side given there. Answers its size before each turn.
   * Lets go at the end of the track, at an offer or after the given distance.
   */
  async run(turns: readonly (readonly [way: number, side: number])[], end = 1000): Promise<number[]> {
    const sizes: number[] = [];
    await this.touch('touchStart', FINGER.x, FINGER.y);
    for (let next = 0; ; ) {
      const { phase, way, crowd, screens } = await this.look();
      if (phase !== 2 || way > end) break;
      // The pickup's offer stops the run.
      if (screens.length > 1) break;
      if (next < turns.length && way >= turns[next][0]) {
        sizes.push(crowd);
        await this.touch('touchMove', FINGER.x - turns[next++][1] * UNIT, FINGER.y);
      }
      await this.wait(50);
    }
    await this.touch('touchEnd');
    return sizes;
  }

  /** Presses a part of the open screens, by its name. */
  async press(name: string): Promise<void> {
    const at = await this.page.evaluate((wanted) => {
      const find = (parent: UIObject): UIObject | null => {
        for (const child of [...((parent as UIComponent).children ?? [])].reverse()) {
          if (!child.node.visible) continue;
          const found = child.name === wanted ? child : find(child);
          if (found) return found;
        }
        return null;
      };
      const part = find(UI.root);
      const { left, clientScale } = Display.stage.fit;
      const middle = part?.toStage(part.width / 2, part.height / 2, { x: 0, y: 0 });
      return middle && { x: left + middle.x * clientScale, y: middle.y * clientScale };
    }, name);
    if (!at) throw new Error(`There is no ${name} on the screen`);
    await this.touch('touchStart', at.x, at.y);
    await this.touch('touchEnd');
    await this.wait(50);
  }

  /** Takes the soldier of one dock to another. */
  async drag(from: number, to: number): Promise<void> {
    const [start, end] = await this.page.evaluate(
      (docks) => {
        const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
        const { left, clientScale } = Display.stage.fit;
        return docks.map((dock) => {
          const at = new Engine.Vec3();
          W.TR3.WorldToScreen2(W.S3D.main!.camera, home.spdock_scr!.dock_list[dock].pos, at);
          return { x: left + at.x * clientScale, y: at.y * clientScale };
        });
      },
      [from, to],
    );
    await this.touch('touchStart', start.x, start.y);
    await this.wait(50);
    await this.touch('touchMove', end.x, end.y);
    await this.wait(50);
    await this.touch('touchEnd');
  }

  async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0): Promise<void> {
    const touchPoints = type === 'touchEnd' ? [] : [{ x, y, id: 1 }];
    await this.touches.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
