import type { UIComponent, UIObject } from '../../src/ui';

// All of this runs in the page.

declare global {
  interface Window {
    /** Ends the adverts that the game waits for. */
    adverts: ((watched: boolean) => void)[];
    /** A level has paid something that is not saved yet. */
    hasLoot: boolean;
  }
}

/** Switches that a phone app sends; null stands for a browser without one, where every video pays at once. */
export const shells = [
  {},
  { is_up_video: 1, show_video_tip: 1, show_video_tip_rate: 0 },
  null,
  // Chests after each level, and a skin on offer before it.
  { open_box_grade: 1, open_box_grade_level: 1, start_try_grade: 0, start_try_grade_level: 1 },
];

/** A phone app whose adverts stay open until somebody ends them. Before the game's scripts. */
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

/** The one that has been open for longest; false when there is none. */
export function endAdvert(watched: boolean): boolean {
  const end = window.adverts.shift();
  end?.(watched);
  return end !== undefined;
}

/** Beside those that he has. */
export function ownSkins(count: number): void {
  for (const skin of Game.CacheData.getLockArr().slice(0, count)) W.ItemBox.incItem(skin);
  W.ICache.saveData();
  playFrames(2);
}

export interface Button {
  name: string;
  /** Address of the screen that it belongs to. */
  screen: string;
  x: number;
  y: number;
}

/** What can be pressed at the moment. */
export function findButtons(): Button[] {
  const { left, clientScale } = Display.stage.fit;
  const found: Button[] = [];
  for (const screen of UI.root.children) {
    // On its way out: a press goes through to what lies below.
    if (!screen.touchable) continue;
    const parts = [...((screen as UIComponent).children ?? [])];
    for (const part of parts) {
      if (!part.node.visible || !part.touchable) continue;
      if (part instanceof UI.UIComponent) parts.push(...part.children);
      if (!part.node.has('click')) continue;
      const middle = part.toStage(part.width / 2, part.height / 2, { x: 0, y: 0 });
      const [x, y] = [left + middle.x * clientScale, middle.y * clientScale];
      // Entries of a list may lie beside the window.
      if (x > 0 && x < innerWidth) found.push({ name: part.name, screen: screen.madeFrom?.url ?? '', x, y });
    }
  }
  return found;
}

/** The player looks at something else for so long. */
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

/** The device takes the graphics context away and gives it back. */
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
  // The browser refuses while the loss is still being told.
  setTimeout(() => loss.restoreContext());
  await restored;
  playFrames(3);
  Engine.frame.drawing = false;
}

/** The app may be ended at any moment: what the next start would not know of is lost. */
export function findUnsaved(): string | null {
  const stored = (W.Cache.total_type && W.Cache.readStored()?.total_type) as
    | Record<string, unknown>
    | undefined;
  if (!stored) return null;
  const isUnsaved = (key: string) => String(W.Cache.get(key)) !== String(stored[key]);
  const money = ['gold', 'diamond'].find(isUnsaved);
  // What lies in the rooms of War and Tower is saved with the level, or with whatever is saved before its end.
  const mode = (Game.MyS3D.game ?? Game.MyS3D.tower) as { screen?: { tag: { index: number } } | null } | null;
  const isPlayed =
    mode &&
    (mode.screen
      ? mode.screen.tag.index === 2
      : !UI.root.children.some(({ madeFrom }) => madeFrom?.url.includes('Result')));
  window.hasLoot = money !== undefined && (Boolean(isPlayed) || window.hasLoot);
  const others = ['owed_gold', 'owed_diamond', 'grade', 'war_grade', 'tower_grade', 'cell_date'];
  const lost = (!window.hasLoot && money) || others.find(isUnsaved);
  return lost ? `${lost} is ${W.Cache.get(lost)}, and saved as ${stored[lost]}` : null;
}

/** Something that can never be right, whatever has been done before. */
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
