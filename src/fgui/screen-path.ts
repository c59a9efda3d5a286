/** Names of package and component, and the folder that contains the package file. */
type ScreenPath = [packageName: string, component: string, directory: string];

/** Splits a path like "res/atlas/fgui/Setting/Main" into "Setting", "Main" and "res/atlas/fgui/Setting". */
export function split(path: string): ScreenPath {
  const parts = path.split('/');
  if (parts.length < 2) throw new Error(`输入路径"${path}"有误`);
  return [parts[parts.length - 2], parts[parts.length - 1], parts.slice(0, -1).join('/')];
}

/** Converts a path to the component's address in the UI kit, such as "ui://Setting/Main". */
export function url(path: string): string {
  const [packageName, component] = split(path);
  return `ui://${packageName}/${component}`;
}
