import type { UIComponent, UIObject } from '../../src/ui';

// All functions in this file run in the page.

declare global {
  interface Window {
    /** Callbacks that end the open adverts, oldest first. */
    adverts: ((watched: boolean) => void)[];
    /** True if a level has paid something that isn't saved yet. */
    hasLoot: boolean;
  }
}

/**
 * Remote switches that a simulated phone app sends. The seed of the random player selects one of these sets. With null
 * there is no app, and every video pays at once.
 */
export const shells = [
  {},
  { is_up_video: 1, show_video_tip: 1, show_video_tip_rate: 0 },
  null,
  // Offers a skin before each level, and chests after it.
  { open_box_grade: 1, open_box_grade_level: 1, start_try_grade: 0, start_try_grade_level: 1 },
];

/** Simulates a phone app whose adverts stay open until `endAdvert`. Must run before the game's scripts. */
export function standInForShell(switches: object | null): void {
  window.adverts = [];
  if (!switches) return;
  const customEvents = Object.entries(switches).map(([eventId, eventValue]) => ({
    eventId,
    eventSwitch: true,
    eventValue,
  }));
  window.JSBridge = {
    exec(success, _failure, _service, action) {
      if (action !== 'fetchRewardVideoAd') setTimeout(() => success?.({ value: { customEvents } }));
      else {
        const end = (watched: boolean) => success?.({ value: watched ? 'onVideoAdReward' : '' });
        window.adverts.push(window.witness.openAdvert(end));
      }
    },
  };
}

/** Ends the advert that was opened first. False if none is open. */
export function endAdvert(watched: boolean): boolean {
  const end = window.adverts.shift();
  end?.(watched);
  return end !== undefined;
}

/** Gives the player this many skins that he doesn't have yet. */
export function ownSkins(count: number): void {
  for (const skin of Game.CacheData.getLockArr().slice(0, count)) W.ItemBox.incItem(skin);
  W.ICache.saveData();
  playFrames(2);
}

export interface Button {
  name: string;
  /** URL of the button's screen. */
  screen: string;
  x: number;
  y: number;
}

/** Finds all buttons that can be pressed now. */
export function findButtons(): Button[] {
  const { left, clientScale } = Display.stage.fit;
  const found: Button[] = [];
  for (const screen of UI.root.children) {
    // A closing screen lets touches through to what is below it.
    if (!screen.touchable) continue;
    const parts = [...((screen as UIComponent).children ?? [])];
    for (const part of parts) {
      if (!part.node.visible || !part.touchable) continue;
      if (part instanceof UI.UIComponent) parts.push(...part.children);
      if (!part.node.has('click')) continue;
      const middle = part.toStage(part.width / 2, part.height / 2, { x: 0, y: 0 });
      const [x, y] = [left + middle.x * clientScale, middle.y * clientScale];
      // Entries of a list can be outside the window.
      if (x > 0 && x < innerWidth) found.push({ name: part.name, screen: screen.madeFrom?.url ?? '', x, y });
    }
  }
  return found;
}

/** Hides the page for a while, as if the player had switched to another app. */
export function leavePage(ms: number): void {
  const { clock } = Engine;
  const { wallClock, date } = clock;
  const turn = (state: DocumentVisibilityState) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
    document.dispatchEvent(new Event('visibilitychange'));
  };
  turn('hidden');
  clock.wallClock = () => wallClock() + ms;
  clock.date = () => date() + ms;
  turn('visible');
}

export function drawFrame(): void {
  Engine.frame.drawing = true;
  playFrames(1);
  Engine.frame.drawing = false;
}

/** Simulates a device that takes the WebGL context away and then restores it. */
export async function loseContext(): Promise<void> {
  const context = Display.graphicsContext()!;
  const canvas = context.canvas as HTMLCanvasElement;
  const loss = context.getExtension('WEBGL_lose_context')!;
  const told = (event: string) => new Promise((done) => canvas.addEventListener(event, done, { once: true }));
  Engine.frame.drawing = true;
  const lost = told('webglcontextlost');
  loss.loseContext();
  await lost;
  playFrames(3);
  const restored = told('webglcontextrestored');
  // The browser refuses to restore the context while it still dispatches the event of its loss.
  setTimeout(() => loss.restoreContext());
  await restored;
  playFrames(3);
  Engine.frame.drawing = false;
}

/** Describes a value that would be lost if the app were killed now; null if there is none. */
export function findUnsaved(): string | null {
  const stored = (W.Cache.total_type && W.Cache.readStored()?.total_type) as
    | Record<string, unknown>
    | undefined;
  if (!stored) return null;
  const isUnsaved = (key: string) => String(W.Cache.get(key)) !== String(stored[key]);
  const money = ['gold', 'diamond'].find(isUnsaved);
  // While a level of War or Tower is played, the money from its rooms may be unsaved: it is only saved at the end of
  // the level, or together with something else.
  const mode = (Game.MyS3D.game ?? Game.MyS3D.tower) as { screen?: { tag: { index: number } } | null } | null;
  const isPlayed =
    mode &&
    (mode.screen
      ? mode.screen.tag.index === 2
      : !UI.root.children.some(({ madeFrom }) => madeFrom?.url.includes('Result')));
  window.hasLoot = money !== undefined && (Boolean(isPlayed) || window.hasLoot);
  const others = ['owed_gold', 'owed_diamond', 'grade', 'war_grade', 'tower_grade', 'cell_date'];
  const lost = (!window.hasLoot && money) || others.find(isUnsaved);
  return lost ? `${lost} is ${W.Cache.get(lost)}, but saved as ${stored[lost]}` : null;
}

/** Describes something that is always wrong, such as "NaN" on a label; null if there is nothing. */
export function findFault(): string | null {
  const lie = window.witness.findLie();
  if (lie) return lie;
  const parts: UIObject[] = [...UI.root.children];
  for (const part of parts) {
    if (!part.node.visible) continue;
    if (part instanceof UI.UIComponent) parts.push(...part.children);
    else if (/NaN|null|undefined|Infinity|\[object/.test(part.text))
      return `${part.name} says "${part.text}"`;
  }
  const nodes = W.S3D.main ? W.TR3.FindMul(W.S3D.main.scene3D, [''], true) : [];
  for (const { name, transform } of nodes) {
    const { x, y, z } = transform.localPosition;
    if (!Number.isFinite(x + y + z)) return `${name} stands nowhere`;
  }
  return null;
}
