import type { CDPSession, Page } from 'playwright-core';
import { Phase } from '../../src/game/modes/phase';
import type { UIComponent, UIObject } from '../../src/ui';
import { type Spot, Thumb } from './thumb';

const FRAME = 1000 / 60;
/** What follows sooner and nearer than this counts as the second tap of a double one: milliseconds, pixels. */
const DOUBLE_TAP = { time: 400, reach: 40 };
/** Milliseconds until a part that is there has to take touches: what comes up unasked rests for half a second. */
const PATIENCE = 1000;

/** What a player of any mode sees. */
export interface Sight {
  /** Of the mode's screen; null while another screen is in its place. */
  phase: Phase | null;
  /** Open screens, topmost last. */
  screens: string[];
}

/** Nothing covers the mode's screen in this phase. */
const isAt =
  (wanted: Phase) =>
  ({ phase, screens }: Sight) =>
    phase === wanted && screens.length === 1;
export const isReady = isAt(Phase.Ready);
export const isRunning = isAt(Phase.Running);

/** Plays with real touches. The game's clock stands still between the calls, so a slow machine plays no worse. */
export class Player<Seen extends Sight = Sight> {
  protected constructor(
    readonly page: Page,
    private readonly touches: CDPSession,
    protected readonly thumb: Thumb,
  ) {}

  static async start<Made extends Player<Sight>>(this: { prototype: Made }, page: Page): Promise<Made> {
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
    return new Player(page, await page.context().newCDPSession(page), new Thumb()).as(this);
  }

  /** The same player in another mode. */
  as<Made extends Player<Sight>>(kind: { prototype: Made }): Made {
    const Kind = kind as unknown as new (...parts: unknown[]) => Made;
    return new Kind(this.page, this.touches, this.thumb);
  }

  async wait(ms: number): Promise<void> {
    this.thumb.lifted += ms;
    await this.page.evaluate((count) => playFrames(count), Math.ceil(ms / FRAME));
  }

  /** Plays on until it holds, in steps of so many milliseconds. Files that are on their way get time to arrive. */
  async until(holds: (sight: Seen) => boolean, step = 100): Promise<Seen> {
    const end = Date.now() + 60_000;
    for (;;) {
      const sight = await this.look();
      if (holds(sight)) return sight;
      if (Date.now() > end) throw new Error(`It does not come: ${JSON.stringify(sight)}`);
      await this.wait(step);
      await this.page.waitForTimeout(1);
    }
  }

  /** Players of one mode see more. */
  look(): Promise<Seen> {
    return this.page.evaluate(() => {
      const mode = Game.MyS3D.mode as { screen?: { tag: { index: number } } | null } | null;
      return {
        phase: mode?.screen?.tag.index ?? null,
        screens: UI.root.children.map((screen) => screen.madeFrom?.url ?? ''),
      };
    }) as Promise<Seen>;
  }

  /** What the level holds in memory and its flags, to find what an earlier one has left behind. Some files come after it. */
  async weigh() {
    while (await this.page.evaluate(() => Engine.loader.pending || UI.packages.pending)) await this.wait(100);
    // What is made of the last one.
    await this.wait(100);
    return this.page.evaluate(() => {
      const flags: Record<string, unknown> = {};
      for (const name in Game.GameData) flags[name] = Game.GameData[name as keyof typeof Game.GameData];
      // Any name contains the empty one.
      const nodes = W.TR3.FindMul(W.S3D.main!.scene3D, [''], true).length;
      return {
        nodes,
        timers: Engine.clock.pending,
        updates: Engine.frame.updates.length,
        scenes: Display.Scene2D.living.length,
        screens: UI.root.children.length,
        teams: Game.MyS3D.mode?.mArmy.team_list.length ?? 0,
        flags,
      };
    });
  }

  /** Presses a part of the open screens, by its name: once it takes touches, and never as the second tap of a double one. */
  async press(name: string): Promise<void> {
    let at = await this.find(name);
    for (let waited = 0; !at || this.isDoubleTap(at); waited += 50) {
      if (waited > PATIENCE) throw new Error(`There is no ${name} that can be pressed`);
      await this.wait(50);
      at = await this.find(name);
    }
    await this.stroke(at, this.thumb.near(at));
    await this.wait(50);
  }

  private isDoubleTap({ x, y }: Spot): boolean {
    const { at, lifted } = this.thumb;
    return lifted < DOUBLE_TAP.time && Math.hypot(x - at.x, y - at.y) < DOUBLE_TAP.reach;
  }

  /** Middle of a part that takes touches, in the window. */
  private find(name: string): Promise<Spot | null> {
    return this.page.evaluate((wanted) => {
      const find = (parent: UIObject): UIObject | null => {
        for (const child of [...((parent as UIComponent).children ?? [])].reverse()) {
          if (!child.node.visible || !child.touchable) continue;
          const found = child.name === wanted ? child : find(child);
          if (found) return found;
        }
        return null;
      };
      const part = find(UI.root);
      const { left, clientScale } = Display.stage.fit;
      const middle = part?.toStage(part.width / 2, part.height / 2, { x: 0, y: 0 });
      return middle ? { x: left + middle.x * clientScale, y: middle.y * clientScale } : null;
    }, name);
  }

  /** The thumb comes down, rests, moves and is lifted. */
  async stroke(from: Spot, to: Spot): Promise<void> {
    await this.touch('touchStart', from.x, from.y);
    await this.wait(this.thumb.rest());
    await this.glide(to);
    await this.touch('touchEnd');
  }

  /** The thumb moves on from where it is. */
  async glide(to: Spot): Promise<void> {
    for (const { x, y } of this.thumb.way(to)) {
      await this.touch('touchMove', x, y);
      await this.wait(FRAME);
    }
  }

  /** One more swipe of somebody who has not seen yet what has come up. It must press nothing there. */
  async swipeOn(from = this.thumb.place()): Promise<void> {
    const before = await this.look();
    await this.stroke(from, this.thumb.near(from, 40));
    const after = await this.look();
    if (after.phase !== before.phase || before.screens.some((screen) => !after.screens.includes(screen)))
      throw new Error(`A swipe that went on has pressed something: ${JSON.stringify([before, after])}`);
  }

  async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0): Promise<void> {
    if (type === 'touchEnd') this.thumb.lifted = 0;
    else this.thumb.at = { x, y };
    await this.fingers(type, type === 'touchEnd' ? [] : [{ x, y, id: 1 }]);
  }

  /** Fingers that come down, move or (`touchEnd`) are lifted; an empty list lifts all. The others stay where they are. */
  async fingers(
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    touchPoints: { x: number; y: number; id: number }[],
  ): Promise<void> {
    await this.touches.send('Input.dispatchTouchEvent', { type, touchPoints });
    // The browser keeps moves back until it draws; on a busy machine the game would have played on by then.
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }
}
