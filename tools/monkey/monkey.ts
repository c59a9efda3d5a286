import { Phase } from '../../src/game/modes/phase';
import type { GamePage } from '../play/game-page';
import { DOCKS, HomePlayer } from '../play/home-player';
import { isReady } from '../play/player';
import type { Spot } from '../play/thumb';
import { type Belongings, findChange, readSave } from './belongings';
import { Chance } from './chance';
import { Fingers } from './fingers';
import * as inPage from './in-page';
import { findOffers } from './offers';
import { openWatchedGame } from './watched-game';
import { goOn, startOf } from './way-on';

/** Actions in a round. */
const ACTS = 40;
/** Number of offers to try while the next level is ready to start. */
const PURCHASES = 8;
/** Number of latest actions that an error message lists. */
const REMEMBERED = 60;
/** Timers that are allowed on the ready page. More than that must be left over from earlier levels. */
const MOST_TIMERS = 20;
const WINDOWS = [
  { width: 360, height: 640 },
  { width: 390, height: 844 },
  { width: 768, height: 1024 },
];

/** Simulated player that presses and drags at random. The same seed leads to the same actions. */
export class Monkey {
  private readonly memory: string[] = [];
  private readonly chance: Chance;
  private player!: HomePlayer;
  private fingers!: Fingers;
  private save!: Belongings;

  private readonly habits: (readonly [weight: number, act: () => Promise<void>])[] = [
    [30, () => this.press()],
    [20, () => this.takeOffer()],
    [15, () => this.tap(this.fingers.anywhere())],
    [12, () => this.drag(1 + this.chance.upTo(4), 50)],
    [12, () => this.drag(2 + this.chance.upTo(10), 1300)],
    [15, () => this.moveSoldier()],
    [12, () => this.wait(this.chance.upTo(3000))],
    [12, () => this.endAdvert(this.chance.upTo(2) === 0)],
    [2, () => this.leave(this.chance.upTo(3) * 1000)],
    [2, () => this.look()],
    [0.5, () => this.turnWindow()],
  ];

  private constructor(
    private readonly game: GamePage,
    private readonly seed: number,
  ) {
    this.chance = new Chance(seed);
  }

  static async start(game: GamePage, seed: number): Promise<Monkey> {
    const { page } = game;
    const monkey = new Monkey(game, seed);
    monkey.fingers = await Fingers.of(page, monkey.chance, (ms) => monkey.player.wait(ms));
    monkey.player = await openWatchedGame(game, seed, monkey.chance);
    monkey.save = await readSave(page);
    return monkey;
  }

  /**
   * Plays some rounds. After each, it must be possible to finish a level, and the save must be valid. Returns the last
   * save.
   */
  async play(rounds: number): Promise<Belongings> {
    try {
      for (let round = 0; round < rounds; round++) {
        if (round === 1) await this.loseContext();
        // Half of the time, starts the next level of the same mode at once: it may begin with an offer, unlike the
        // first level after a change of mode. Otherwise tries the offers of the ready page first.
        if (round > 0 && this.chance.upTo(2) > 0) await this.player.press(startOf(round - 1));
        else for (let i = 0; i < PURCHASES; i++) await this.act(() => this.takeOffer());
        const end = this.chance.upTo(ACTS);
        for (let i = 0; i < ACTS; i++) {
          await this.act();
          if (i === end) await this.startAnew();
        }
        this.note('plays on to the next level');
        await goOn(this.player, round, () => this.takeOffer());
        await this.check();
      }
      return this.save;
    } catch (error) {
      throw new Error(`Seed ${this.seed}, after:\n  ${this.memory.join('\n  ')}\n${error}`, { cause: error });
    }
  }

  private async act(act = this.chance.pick(this.habits)[1]): Promise<void> {
    await act();
    // Plays at least one frame, as changes are saved at the end of a frame.
    await this.player.wait(1 + this.chance.upTo(100));
    await this.expectNoFault();
  }

  private async check(): Promise<void> {
    // Time for coin animations and sounds to end.
    await this.player.wait(3000);
    await this.expectNoFault();
    const { timers } = await this.player.weigh();
    if (timers > MOST_TIMERS) throw new Error(`${timers} timers are still running on the ready page`);
    const before = this.save;
    this.save = await readSave(this.game.page);
    const { home, war, tower, gold } = this.save;
    if (home >= before.home && war >= before.war && tower >= before.tower && gold >= 0) return;
    throw new Error(`The save changed from ${JSON.stringify(before)} to ${JSON.stringify(this.save)}`);
  }

  private async expectNoFault(): Promise<void> {
    const { errors, page } = this.game;
    const fault =
      errors.join('\n') ||
      (await page.evaluate(inPage.findUnsaved)) ||
      (await page.evaluate(inPage.findFault));
    if (fault) throw new Error(fault);
  }

  private async press(wanted?: readonly inPage.Button[]): Promise<void> {
    const buttons = wanted ?? (await this.game.page.evaluate(inPage.findButtons));
    const button = buttons[this.chance.upTo(buttons.length)];
    if (button) await this.tap(button, `${button.screen} ${button.name}`);
  }

  /** Presses a random offer. If that opens an advert, it stays open half of the time. */
  private async takeOffer(): Promise<void> {
    const offers = findOffers(await this.game.page.evaluate(inPage.findButtons));
    await this.press(offers[this.chance.upTo(offers.length)] ?? []);
    if (this.chance.upTo(2) > 0) await this.endAdvert(this.chance.upTo(4) > 0);
  }

  private async tap(spot: Spot, name = `${spot.x} ${spot.y}`): Promise<void> {
    this.note(`presses ${name}`);
    await this.fingers.tap(spot);
  }

  private async drag(places: number, longestStop: number): Promise<void> {
    const way = Array.from({ length: places + 1 }, () => this.fingers.anywhere());
    this.note(`drags ${way.map(({ x, y }) => `${x} ${y}`).join(', ')}`);
    await this.fingers.drag(way, longestStop);
  }

  private async moveSoldier(): Promise<void> {
    if ((await this.player.look()).phase !== Phase.Merge) return;
    const [from, to] = [this.chance.upTo(DOCKS), this.chance.upTo(DOCKS)];
    this.note(`drags the soldier of dock ${from} to dock ${to}`);
    // Drags between two points 1 unit above the docks, whether or not soldiers can be grabbed there: either dock may be
    // empty.
    await this.fingers.drag(await this.player.seen([from, to], 1), 100);
  }

  private async wait(ms: number): Promise<void> {
    this.note(`waits ${ms} ms`);
    await this.player.wait(ms);
  }

  private async endAdvert(watched: boolean): Promise<void> {
    const ended = await this.game.page.evaluate(inPage.endAdvert, watched);
    if (ended) this.note(watched ? 'watches the advert' : 'closes the advert early');
  }

  private async leave(ms: number): Promise<void> {
    this.note(`leaves the page for ${ms} ms`);
    await this.game.page.evaluate(inPage.leavePage, ms);
  }

  /** Draws a frame. Otherwise the monkey plays without drawing. */
  private async look(): Promise<void> {
    this.note('draws a frame');
    await this.game.page.evaluate(inPage.drawFrame);
  }

  private async turnWindow(): Promise<void> {
    const size = WINDOWS[this.chance.upTo(WINDOWS.length)];
    this.note(`resizes the window to ${size.width} x ${size.height}`);
    await this.game.page.setViewportSize(size);
  }

  /** Reloads the page at a random moment, as if the app had been killed, and compares the save. */
  private async startAnew(): Promise<void> {
    const { page } = this.game;
    this.note('reloads the page');
    const before = await readSave(page);
    const hadLoot = await page.evaluate(() => window.hasLoot);
    await page.reload();
    this.player = await HomePlayer.start(page);
    // Taps while the game is loading, as impatient players do.
    await this.tap(this.fingers.anywhere());
    await this.player.until(isReady);
    const change = findChange(before, await readSave(page), hadLoot);
    if (change) throw new Error(change);
  }

  private async loseContext(): Promise<void> {
    this.note('loses the graphics context');
    await this.game.page.evaluate(inPage.loseContext);
  }

  private note(act: string): void {
    this.memory.push(act);
    if (this.memory.length > REMEMBERED) this.memory.shift();
  }
}
