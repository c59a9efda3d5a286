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

/** Acts of a round. */
const ACTS = 40;
/** Offers that he takes where a level is ready. */
const PURCHASES = 8;
/** Acts that a failure tells. */
const REMEMBERED = 60;
/** The ready page needs fewer; more are left over from earlier levels. */
const MOST_TIMERS = 20;
const WINDOWS = [
  { width: 360, height: 640 },
  { width: 390, height: 844 },
  { width: 768, height: 1024 },
];

/** Presses and drags whatever there is. All that it does follows from its seed. */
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

  /** Plays for so many rounds, with a way on and a good save at the end of each. Answers how far it has come. */
  async play(rounds: number): Promise<Belongings> {
    try {
      for (let round = 0; round < rounds; round++) {
        if (round === 1) await this.loseContext();
        // The next level of the mode just played may have an offer first, which who comes from another one never sees.
        if (round > 0 && this.chance.upTo(2) > 0) await this.player.press(startOf(round - 1));
        else for (let i = 0; i < PURCHASES; i++) await this.act(() => this.takeOffer());
        const end = this.chance.upTo(ACTS);
        for (let i = 0; i < ACTS; i++) {
          await this.act();
          if (i === end) await this.startAnew();
        }
        this.note('goes on');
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
    // A frame at least: what an act has changed is saved at its end.
    await this.player.wait(1 + this.chance.upTo(100));
    await this.expectNoFault();
  }

  private async check(): Promise<void> {
    // Coins fly, and sounds end.
    await this.player.wait(3000);
    await this.expectNoFault();
    const { timers } = await this.player.weigh();
    if (timers > MOST_TIMERS) throw new Error(`${timers} timers are left`);
    const before = this.save;
    this.save = await readSave(this.game.page);
    const { home, war, tower, gold } = this.save;
    if (home >= before.home && war >= before.war && tower >= before.tower && gold >= 0) return;
    throw new Error(`The save was ${JSON.stringify(before)} and is ${JSON.stringify(this.save)}`);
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

  /** Half of the adverts that come stay open. */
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
    this.note(`takes the soldier of dock ${from} to ${to}`);
    // Nobody may stand there, or somebody who merges.
    await this.fingers.drag(await this.player.seen([from, to], 1), 100);
  }

  private async wait(ms: number): Promise<void> {
    this.note(`waits ${ms} ms`);
    await this.player.wait(ms);
  }

  private async endAdvert(watched: boolean): Promise<void> {
    const ended = await this.game.page.evaluate(inPage.endAdvert, watched);
    if (ended) this.note(watched ? 'has watched the advert' : 'has closed the advert');
  }

  private async leave(ms: number): Promise<void> {
    this.note(`leaves the page for ${ms} ms`);
    await this.game.page.evaluate(inPage.leavePage, ms);
  }

  /** All else is played without drawing. */
  private async look(): Promise<void> {
    this.note('looks');
    await this.game.page.evaluate(inPage.drawFrame);
  }

  private async turnWindow(): Promise<void> {
    const size = WINDOWS[this.chance.upTo(WINDOWS.length)];
    this.note(`makes the window ${size.width} wide and ${size.height} high`);
    await this.game.page.setViewportSize(size);
  }

  /** The app ends in the middle of anything, and is opened again. */
  private async startAnew(): Promise<void> {
    const { page } = this.game;
    this.note('opens the page anew');
    const before = await readSave(page);
    const hadLoot = await page.evaluate(() => window.hasLoot);
    await page.reload();
    this.player = await HomePlayer.start(page);
    // Nobody waits for a loading screen.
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
