import type { CDPSession, Page } from 'playwright-core';
import { Phase } from '../../src/game/modes/phase';
import type { UIComponent, UIObject } from '../../src/ui';
import { type Spot, Thumb } from './thumb';
import { guardUnaskedScreens } from './unasked-screens';

const FRAME = 1000 / 60;
/** A tap within these limits after the last one counts as a double tap: milliseconds, pixels. */
const DOUBLE_TAP = { time: 400, reach: 40 };
/** Milliseconds after which a visible button must accept touches. Screens that open by themselves need 500. */
const PATIENCE = 1000;

/** What a simulated player sees in any mode. */
export interface Sight {
  /** Phase of the mode's screen; null while another screen replaces it. */
  phase: Phase | null;
  /** Open screens, topmost last. */
  screens: string[];
}

/** Makes a test for a phase: true if the mode's screen is in this phase and no other screen is open. */
const isAt =
  (wanted: Phase) =>
  ({ phase, screens }: Sight) =>
    phase === wanted && screens.length === 1;
export const isReady = isAt(Phase.Ready);
export const isRunning = isAt(Phase.Running);

/**
 * Simulated player that sends real touches. The game's clock only advances when this class plays frames, so a slow
 * machine changes nothing.
 */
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
    await page.evaluate(guardUnaskedScreens);
    return new Player(page, await page.context().newCDPSession(page), new Thumb()).as(this);
  }

  /** Returns this player as another class, for example that of another mode. */
  as<Made extends Player<Sight>>(kind: { prototype: Made }): Made {
    const Kind = kind as unknown as new (...parts: unknown[]) => Made;
    return new Kind(this.page, this.touches, this.thumb);
  }

  async wait(ms: number): Promise<void> {
    this.thumb.lifted += ms;
    await this.page.evaluate((count) => playFrames(count), Math.ceil(ms / FRAME));
  }

  /** Plays on until `holds` returns true, in steps of `step` milliseconds. Files get time to load in between. */
  async until(holds: (sight: Seen) => boolean, step = 100): Promise<Seen> {
    const end = Date.now() + 60_000;
    for (;;) {
      const sight = await this.look();
      if (holds(sight)) return sight;
      if (Date.now() > end) throw new Error(`Waited 60 s in vain. The player sees ${JSON.stringify(sight)}`);
      await this.wait(step);
      await this.page.waitForTimeout(1);
    }
  }

  /** Reads what the player sees. The player classes of single modes read more. */
  look(): Promise<Seen> {
    return this.page.evaluate(() => {
      const mode = Game.MyS3D.mode as { screen?: { tag: { index: number } } | null } | null;
      return {
        phase: mode?.screen?.tag.index ?? null,
        screens: UI.root.children.map((screen) => screen.madeFrom?.url ?? ''),
      };
    }) as Promise<Seen>;
  }

  /**
   * Waits for all files, then counts nodes, timers and other things that a level creates, and reads the game's flags.
   * If the numbers before and after a level differ, the level has left something behind.
   */
  async weigh() {
    while (await this.page.evaluate(() => Engine.loader.pending || UI.packages.pending)) await this.wait(100);
    // Time to process the last file.
    await this.wait(100);
    return this.page.evaluate(() => {
      const flags: Record<string, unknown> = {};
      for (const name in Game.GameData) flags[name] = Game.GameData[name as keyof typeof Game.GameData];
      // An empty name finds all nodes.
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

  /** Presses a button by its name, as soon as it accepts touches and the press wouldn't count as a double tap. */
  async press(name: string): Promise<void> {
    let at = await this.find(name);
    for (let waited = 0; !at || this.isDoubleTap(at); waited += 50) {
      if (waited > PATIENCE) throw new Error(`No button "${name}" can be pressed`);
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

  /** Centre of the part with this name, in window pixels; null if no such part is visible and accepts touches. */
  private find(name: string): Promise<Spot | null> {
    return this.page.evaluate((wanted) => {
      const find = (parent: UIObject): UIObject | null => {
        for (const child of [...((parent as UIComponent).children ?? [])].reverse()) {
          // Buttons that fade in still move: one could slide away from under the thumb.
          if (!child.node.visible || !child.touchable || child.alpha < 0.25) continue;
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

  /** Touches down, rests, moves and lifts the thumb. */
  async stroke(from: Spot, to: Spot): Promise<void> {
    await this.touch('touchStart', from.x, from.y);
    await this.wait(this.thumb.rest());
    await this.glide(to);
    await this.touch('touchEnd');
  }

  /** Moves the thumb on without lifting it. */
  async glide(to: Spot): Promise<void> {
    for (const { x, y } of this.thumb.way(to)) {
      await this.touch('touchMove', x, y);
      await this.wait(FRAME);
    }
  }

  /**
   * Swipes once more after a screen has opened, like a player who hasn't noticed it yet. Throws if that presses
   * anything.
   */
  async swipeOn(from = this.thumb.place()): Promise<void> {
    const before = await this.look();
    await this.stroke(from, this.thumb.near(from, 40));
    const after = await this.look();
    if (after.phase !== before.phase || before.screens.some((screen) => !after.screens.includes(screen)))
      throw new Error(
        `A swipe that continued on a new screen pressed something: ${JSON.stringify([before, after])}`,
      );
  }

  async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0): Promise<void> {
    if (type === 'touchEnd') this.thumb.lifted = 0;
    else this.thumb.at = { x, y };
    await this.fingers(type, type === 'touchEnd' ? [] : [{ x, y, id: 1 }]);
  }

  /** Sends touches of several fingers. Those not listed stay as they are; `touchEnd` with an empty list lifts all. */
  async fingers(
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    touchPoints: { x: number; y: number; id: number }[],
  ): Promise<void> {
    await this.touches.send('Input.dispatchTouchEvent', { type, touchPoints });
    // Browsers deliver moves only with the next frame. On a busy machine the game might play on before that.
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }
}
