import type { UIComponent, UIObject } from '../../src/ui';
import type { OFFERS, Offer } from './offers';

export type Money = 'gold' | 'diamonds';

/** The button that a finger has touched, and what it showed at that moment. */
export interface Sight {
  button: UIObject | null;
  screen: (UIComponent & { closing?: boolean }) | null;
  offer: Offer;
  money: Money;
  /** Text of the amount by which the press should change the money; begins with "-" for a price. */
  amount: string;
  hasVideo: boolean;
}

declare global {
  interface Window {
    sights: {
      nothing: Sight;
      /** All visible parts of the screens. */
      all(): Set<UIObject>;
      /**
       * Reads the button at this place. Ignores parts that aren't in `known`, if given, as the player hasn't noticed
       * them yet.
       */
      at(place: { clientX: number; clientY: number }, known?: Set<UIObject> | null): Sight;
      /** Text of the first label with one of these names ("a|b"), inside the button or next to it. */
      readLabel(button: UIObject, names: string): string | undefined;
    };
  }
}

/** Runs in the page before the game's scripts: adds `window.sights`, which reads what buttons show. */
export function readButtons(offers: typeof OFFERS): void {
  const VIDEO_SIGN = 'ui://Icon/sl_7';

  const seenIn = (part: UIObject): UIObject[] =>
    part.node.visible ? [part, ...((part as UIComponent).children ?? []).flatMap(seenIn)] : [];
  const seenAt = (button: UIObject) => [...seenIn(button), ...(button.parent ? seenIn(button.parent) : [])];

  /** Parts at a point, from the innermost one out to the screen. */
  const partsAt = (x: number, y: number): UIObject[] => {
    const path: unknown[] = [];
    for (let node = Display.pointers.find(x, y); node; node = node.parent) path.push(node);
    const under = (parts: readonly UIObject[] = []): UIObject[] => {
      const part = parts.find((one) => path.includes(one.node));
      return part ? [...under((part as UIComponent).children), part] : [];
    };
    return under(UI.root.children);
  };

  window.sights = {
    nothing: { button: null, screen: null, offer: {}, money: 'gold', amount: '0', hasVideo: false },
    all: () => new Set(seenIn(UI.root)),
    at({ clientX, clientY }, known) {
      const { left, clientScale } = Display.stage.fit;
      const parts = partsAt((clientX - left) / clientScale, clientY / clientScale);
      const button = parts.find((part) => part.node.has('click'));
      const isKnown = (part: UIObject) => !known || known.has(part);
      if (!button || !isKnown(button)) return this.nothing;
      const screen = parts[parts.length - 1] as UIComponent;
      const offer = offers[screen.madeFrom?.url ?? '']?.[button.name] ?? {};
      const price = offer.pays && this.readLabel(button, offer.pays);
      const prize = offer.gets && this.readLabel(button, offer.gets);
      return {
        button,
        screen,
        offer,
        money: seenAt(button).some(({ name }) => name.startsWith('diamond')) ? 'diamonds' : 'gold',
        amount: price ? `-${price}` : (prize ?? '0'),
        hasVideo: seenIn(button).some((part) => part.madeFrom?.url === VIDEO_SIGN && isKnown(part)),
      };
    },
    readLabel(button, names) {
      const label = seenAt(button).find(({ name }) => names.split('|').includes(name));
      return label?.text.replace('+', '');
    },
  };
}
