import { type ComponentClass, type PackageItem, packages, root, type UIComponent } from '../ui';
import { split, url } from './screen-path';
import { stopAllOf } from './ui-comp';

type Loaded = [packageName: string, component: string];
type Opened<T> = (screen: T) => void;

/** Paths of screens whose packages are still loading: a second request must not open the screen twice. */
const opening = new Set<string>();

/**
 * Opens a full-size screen on top of all others, unless it is open already; `force` opens another one. `failed` is
 * called if its package can't be loaded. Without `failed`, an error is thrown.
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

/** Adds a component on top of all screens, as large as the stage. */
export function cover(screen: UIComponent): void {
  root.cover(screen);
  root.add(screen);
  if (screen.pivotIsAnchor) screen.setXY(screen.width * screen.pivotX, screen.height * screen.pivotY);
}

/** Opens a screen in its own size, centred and then moved by the offsets. The other parameters are those of `open`. */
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

/** Creates a component of a loaded package, without a parent. `type` replaces the class bound to the component. */
export function create<T extends UIComponent>(path: string, type?: ComponentClass): T {
  const [packageName, component] = split(path);
  const made = packages.create(packageName, component, type);
  if (!made) throw new Error(`创建组件"${path}"失败，请检查路径，和是否在编辑器中设置为导出`);
  return made as T;
}

/** Creates a screen in advance, so that it opens faster. Its package must be loaded already. */
export function makeAhead(path: string): void {
  const [packageName, component] = split(path);
  packages.makeAhead(packageName, component);
}

/** Loads the packages of one or several paths. If they are loaded already, `done` runs at once. */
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

/** True if a direct child of the parent was created from this path. */
export function exists(path: string, parent: UIComponent = root): boolean {
  const item = find(path);
  return item !== null && parent.children.some((child) => child.madeFrom === item);
}

/** Closes all screens of this path. `closing` is called with each screen before it closes. */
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

/** Closes all screens at once, without their closing animations. */
export function closeAll(): void {
  for (const screen of [...root.children]) {
    stopAllOf(screen);
    (screen as { dispose(animate?: boolean): void }).dispose(false);
  }
}

type ClassBinding = [path: string, type: ComponentClass];

/** Binds a class to the component of a path: from now on, the component is always created as this class. */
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
