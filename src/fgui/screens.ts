import { type ComponentClass, type PackageItem, packages, root, type UIComponent } from '../ui';
import { split, url } from './screen-path';
import { stopAllOf } from './ui-comp';

type Loaded = [packageName: string, component: string];
type Opened<T> = (screen: T) => void;

/** Paths whose packages are on their way; asking for one again must not open it twice. */
const opening = new Set<string>();

/**
 * Opens a full-size screen above all others, unless it is open already; `force` stacks a second one. `failed` is called
 * when its package cannot be had; without it that is an error.
 */
export function open<T extends UIComponent>(
  path: string,
  caller: object | null = null,
  done?: Opened<T> | null,
  force = false,
  failed?: () => void,
): void {
  bring(path, force, () => {
    if (failed && !find(path)) {
      failed.call(caller);
      return;
    }
    const screen = create<T>(path);
    cover(screen);
    done?.call(caller, screen);
  });
}

/** Puts a component above all others, as large as the stage. */
export function cover(screen: UIComponent): void {
  root.cover(screen);
  root.add(screen);
  if (screen.pivotIsAnchor) screen.setXY(screen.width * screen.pivotX, screen.height * screen.pivotY);
}

/** Like `open`, but the screen keeps its size and stands in the middle, moved by the offsets. */
export function show<T extends UIComponent>(
  path: string,
  caller: object | null = null,
  done?: Opened<T> | null,
  offsetX = 0,
  offsetY = 0,
  force = false,
): void {
  bring(path, force, () => {
    const screen = create<T>(path);
    root.add(screen);
    const anchor = screen.pivotIsAnchor ? { x: screen.pivotX, y: screen.pivotY } : { x: 0, y: 0 };
    screen.setXY(
      (root.width - screen.width) / 2 + offsetX + screen.width * anchor.x,
      (root.height - screen.height) / 2 + offsetY + screen.height * anchor.y,
    );
    done?.call(caller, screen);
  });
}

/** A component of a loaded package, not yet on any parent. A class given here goes before the bound one. */
export function create<T extends UIComponent>(path: string, type?: ComponentClass): T {
  const [packageName, component] = split(path);
  const made = packages.create(packageName, component, type);
  if (!made) throw new Error(`创建组件"${path}"失败，请检查路径，和是否在编辑器中设置为导出`);
  return made as T;
}

/** Makes the next screen of the path ahead, so that its opening costs little; its package must be there. */
export function makeAhead(path: string): void {
  const [packageName, component] = split(path);
  packages.makeAhead(packageName, component);
}

/** Loads the packages of one path or of several; answers at once when they are there. */
export function load(path: string, caller: object | null, done: (loaded: Loaded) => void): void;
export function load(paths: string[], caller: object | null, done: (loaded: Loaded[]) => void): void;
export function load(paths: string | string[], caller: object | null, done: (loaded: never) => void): void {
  const wanted = (Array.isArray(paths) ? paths : [paths]).map(split);
  const loaded = wanted.map(([packageName, component]): Loaded => [packageName, component]);
  packages.load(
    wanted.map(([, , directory]) => directory),
    () => done.call(caller, (Array.isArray(paths) ? loaded : loaded[0]) as never),
  );
}

/** Whether the parent shows a component of this path, as a direct child. */
export function exists(path: string, parent: UIComponent = root): boolean {
  const item = find(path);
  return item !== null && parent.children.some((child) => child.madeFrom === item);
}

/** Closes all screens of the path; `closing` gets each just before. */
export function close(
  path: string,
  caller: object | null = null,
  closing?: ((screen: UIComponent) => void) | null,
): void {
  const item = find(path);
  if (!item) return;
  for (const screen of root.children.filter((child) => child.madeFrom === item)) {
    closing?.call(caller, screen as UIComponent);
    screen.dispose();
  }
}

/** At once: a screen that would play its way out is not waited for. */
export function closeAll(): void {
  for (const screen of [...root.children]) {
    stopAllOf(screen);
    (screen as { dispose(animate?: boolean): void }).dispose(false);
  }
}

type ClassBinding = [path: string, type: ComponentClass];

/** From now on the component of the path is built as this class, wherever it occurs. */
export function bind(pairs: ClassBinding | ClassBinding[]): void {
  const list = typeof pairs[0] === 'string' ? [pairs as ClassBinding] : (pairs as ClassBinding[]);
  for (const [path, type] of list) packages.bind(url(path), type);
}

function find(path: string): PackageItem | null {
  const [packageName, component] = split(path);
  return packages.find(packageName, component);
}

function bring(path: string, force: boolean, arrive: () => void): void {
  if (!force && (opening.has(path) || exists(path))) return;
  opening.add(path);
  load(path, null, () => {
    opening.delete(path);
    arrive();
  });
}
