/** Package, component and the folder whose package file holds them. */
type ScreenPath = [packageName: string, component: string, directory: string];

/** Of a path like "res/atlas/fgui/Setting/Main". */
export function split(path: string): ScreenPath {
  const parts = path.split('/');
  if (parts.length < 2) throw new Error(`输入路径"${path}"有误`);
  return [parts[parts.length - 2], parts[parts.length - 1], parts.slice(0, -1).join('/')];
}

/** Address under which the kit knows the component and the class bound to it. */
export function url(path: string): string {
  const [packageName, component] = split(path);
  return `ui://${packageName}/${component}`;
}
