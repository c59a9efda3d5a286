import type { UIComponent, UIObject } from '../../src/ui';
import type { Money, Sight } from './sight';

/** What a player has, with what is owed to him, and what else may pay him. */
interface Purse extends Record<Money | 'items' | 'soldiers' | 'levels', number> {
  owed: Record<Money, number>;
  /** A level of War or Tower runs, where chests stand. */
  hasChests: boolean;
}

type Advert = (watched: boolean) => void;

declare global {
  interface Window {
    witness: {
      /** What has come otherwise than shown. */
      findLie(): string | null;
      /** The game asks for an advert. Answers how to end it. */
      openAdvert(end: Advert): Advert;
      /** Somebody else than the game changes the purse. */
      forget(): void;
    };
  }
}

/** Runs in the page before the game's scripts: holds what a press changes against what the screen showed as it began. */
export function watchPurse(): void {
  /** Who comes down so soon and near after his last touch has not seen what has changed: milliseconds, pixels. */
  const BLIND = { time: 250, reach: 20 };
  const { sights } = window;
  const fingers = new Map<number, Sight>();
  /** Touch, and what could be seen as it began. */
  let latest = { clientX: 0, clientY: 0, lifted: 0, seen: new Set<UIObject>() };
  /** The press that ends just now. */
  let pressed: Sight | null = null;
  /** By screens whose buttons pay once. */
  const paid = new WeakMap<UIComponent, number>();
  /** A change that the screen tells only later. */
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
    lie ??= `${shown}, and ${what}`;
  };
  const isWritten = (text: string, change: number) =>
    [String(change), (change < 0 ? '-' : '') + W.Str.toGold(Math.abs(change))].includes(text);

  const readUntold = () => {
    if (!untold || Engine.clock.now < untold.from) return;
    const { sight, change } = untold;
    const text = sights.readLabel(sight.button!, sight.offer.gets!);
    if (!text) return;
    untold = null;
    if (!isWritten(text, change)) tell(sight, `then ${text}, and has paid ${change}`);
  };

  /** Between presses only a won level pays, and a chest in a room. */
  const lookOn = (): Purse => {
    const now = readPurse();
    const before = last ?? now;
    last = now;
    readUntold();
    const isSame = (['gold', 'diamonds', 'items'] as const).every((key) => now[key] === before[key]);
    const mayChange = now.levels !== before.levels || now.hasChests || before.hasChests;
    if ((!isSame && !mayChange) || now.owed.gold < 0 || now.owed.diamonds < 0)
      lie ??= `Without a press ${JSON.stringify(before)} has become ${JSON.stringify(now)}`;
    return now;
  };

  /** Nothing may come of a press, unless its advert was watched or its screen has gone; or just what was shown. */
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
      tell(sight, `has made ${JSON.stringify(now)} of ${JSON.stringify(before)}`);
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
    // Added only now, it is called after the game has heard of it.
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
      // The pickup on the track opens one, too.
      const sight = pressed ?? sights.nothing;
      if (pressed && !sight.hasVideo) tell(sight, 'has opened an advert');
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
