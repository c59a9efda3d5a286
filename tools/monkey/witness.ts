import type { UIComponent, UIObject } from '../../src/ui';
import type { Money, Sight } from './sight';

/**
 * What a player has, including what the game still owes him. `levels` and `hasChests` show whether a won level or a
 * chest may have brought him money without a press.
 */
interface Purse extends Record<Money | 'items' | 'soldiers' | 'levels', number> {
  owed: Record<Money, number>;
  /** True while a level of War or Tower is running, in which chests pay. */
  hasChests: boolean;
}

type Advert = (watched: boolean) => void;

declare global {
  interface Window {
    witness: {
      /** Describes the first payment that differed from what was shown; null if there was none. */
      findLie(): string | null;
      /** Must be called when the game opens an advert. Returns the function that ends it. */
      openAdvert(end: Advert): Advert;
      /** Must be called after the test itself has changed the player's money. */
      forget(): void;
    };
  }
}

/** Runs in the page before the game's scripts: compares what a press changes with what its button showed. */
export function watchPurse(): void {
  /**
   * A touch within `time` milliseconds and `reach` pixels of the last one can't be a reaction to what has just changed
   * on screen.
   */
  const BLIND = { time: 250, reach: 20 };
  const { sights } = window;
  const fingers = new Map<number, Sight>();
  /** Latest touch, and the parts that were visible when it began. */
  let latest = { clientX: 0, clientY: 0, lifted: 0, seen: new Set<UIObject>() };
  /** Button whose press is being handled now. */
  let pressed: Sight | null = null;
  /** Money already paid by screens whose reward is paid only once. */
  const paid = new WeakMap<UIComponent, number>();
  /** Payment whose amount the screen shows only later. */
  let untold: { sight: Sight; change: number; from: number } | null = null;
  let last: Purse | null = null;
  let lie: string | null = null;

  const readPurse = (): Purse => {
    const read = (key: string) => Number(W.Cache.get(key) ?? 0);
    const owed = { gold: read('owed_gold'), diamonds: read('owed_diamond') };
    const { game, tower } = Game.MyS3D;
    const mode = (game ?? tower) as { screen?: { tag: { index: number } } | null } | null;
    const isOver = UI.root.children.some(({ madeFrom }) => madeFrom?.url.includes('Result'));
    return {
      gold: read('gold') + owed.gold,
      diamonds: read('diamond') + owed.diamonds,
      items: W.ItemBox.user_item_box.reduce((sum, { num }) => sum + Number(num), 0),
      soldiers: JSON.parse(String(W.Cache.get('cell_date'))).length,
      levels: read('grade') + read('war_grade') + read('tower_grade'),
      owed,
      hasChests: mode !== null && (mode.screen ? mode.screen.tag.index === 2 : !isOver),
    };
  };

  const tell = ({ button, screen, amount, hasVideo }: Sight, what: string) => {
    const shown = `${screen?.madeFrom?.url} ${button?.name} showed ${amount}${hasVideo ? ' and a video' : ''}`;
    lie ??= `${shown}, but ${what}`;
  };
  const isWritten = (text: string, change: number) =>
    [String(change), (change < 0 ? '-' : '') + W.Str.toGold(Math.abs(change))].includes(text);

  const readUntold = () => {
    if (!untold || Engine.clock.now < untold.from) return;
    const { sight, change } = untold;
    const text = sights.readLabel(sight.button!, sight.offer.gets!);
    if (!text) return;
    untold = null;
    if (!isWritten(text, change)) tell(sight, `then showed ${text}, but paid ${change}`);
  };

  /** Checks that nothing was paid between presses, except by a won level or a chest in a room. */
  const lookOn = (): Purse => {
    const now = readPurse();
    const before = last ?? now;
    last = now;
    readUntold();
    const isSame = (['gold', 'diamonds', 'items'] as const).every((key) => now[key] === before[key]);
    const mayChange = now.levels !== before.levels || now.hasChests || before.hasChests;
    if ((!isSame && !mayChange) || now.owed.gold < 0 || now.owed.diamonds < 0)
      lie ??= `Without a press ${JSON.stringify(before)} changed to ${JSON.stringify(now)}`;
    return now;
  };

  /**
   * Checks that a press has changed exactly what its button showed. It may also change nothing, unless an advert was
   * watched or the screen has closed.
   */
  const compare = (sight: Sight, before: Purse, isWatched = false) => {
    const now = readPurse();
    last = now;
    const { screen, offer, money, amount } = sight;
    const rise = (key: Money | 'items' | 'soldiers') => now[key] - before[key];
    const change = rise(money);
    const other = rise(money === 'gold' ? 'diamonds' : 'gold');
    const brought = rise(offer.brings ?? 'items');
    const hasGone = screen?.disposed || screen?.closing;
    if (!change && !other && !brought && !isWatched && !hasGone) return;
    if (offer.after !== undefined) {
      if (change) untold = { sight, change, from: Engine.clock.now + offer.after };
      readUntold();
      return;
    }
    let whole = change;
    if (offer.once && screen) {
      whole += paid.get(screen) ?? before.owed[money];
      paid.set(screen, whole);
    }
    if (!isWritten(amount, whole) || other || (offer.brings ? brought <= 0 : brought))
      tell(sight, `changed ${JSON.stringify(before)} to ${JSON.stringify(now)}`);
  };

  const isThere = () => typeof Game !== 'undefined' && W.Cache.total_type !== undefined;

  const comeDown = (event: PointerEvent) => {
    if (!isThere()) return;
    const { pointerId, clientX, clientY } = event;
    const isBlind =
      Engine.clock.wallClock() - latest.lifted < BLIND.time &&
      Math.hypot(clientX - latest.clientX, clientY - latest.clientY) < BLIND.reach;
    fingers.set(pointerId, sights.at(event, isBlind ? latest.seen : null));
    latest = { clientX, clientY, lifted: 0, seen: sights.all() };
  };

  const goUp = ({ type, pointerId }: PointerEvent) => {
    const sight = fingers.get(pointerId);
    if (!sight) return;
    fingers.delete(pointerId);
    latest.lifted = Engine.clock.wallClock();
    const before = lookOn();
    pressed = sight;
    const end = () => {
      pressed = null;
      compare(sight, before);
    };
    // Added only now, this listener runs after the game's own.
    window.addEventListener(type, end, { once: true });
  };

  window.addEventListener('pointerdown', comeDown, true);
  window.addEventListener('pointerup', goUp, true);
  window.addEventListener('pointercancel', goUp, true);
  window.witness = {
    findLie() {
      if (isThere()) lookOn();
      return lie;
    },
    openAdvert(end) {
      // `pressed` is null for the pickup on the track, which opens an advert without a press.
      const sight = pressed ?? sights.nothing;
      if (pressed && !sight.hasVideo) tell(sight, 'opened an advert');
      return (watched) => {
        latest.lifted = 0;
        const before = lookOn();
        end(watched);
        compare(watched ? sight : sights.nothing, before, watched);
      };
    },
    forget() {
      last = null;
    },
  };
}
