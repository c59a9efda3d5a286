/** Scripts of the page in load order. Each of these folders of src/ becomes one script with one global variable. */
export const scripts: readonly Script[] = [
  { folder: 'engine', global: 'Engine' },
  { folder: 'display', global: 'Display', library: true },
  { folder: 'scene3d', global: 'Space3D', library: true },
  { folder: 'collision', global: 'Collision' },
  { folder: 'ui', global: 'UI' },
  { folder: 'fgui', global: 'FGUI' },
  { folder: 'framework', global: 'W', joins: true },
  { folder: 'camera', global: 'C' },
  { folder: 'ads', global: 'Ad' },
  { folder: 'game', global: 'Game', named: true },
];

export interface Script {
  folder: string;
  global: string;
  /** The script consists mostly of a large drawing library, of which the game uses only a part. */
  library?: true;
  /** Classes keep their names, so that screens and behaviours can be recognised in the running game. */
  named?: true;
  /** The script extends an existing global, which a tool that watches the game may have created first. */
  joins?: true;
}

/** File name of a script in the page folder. The number shows the load order. */
export function scriptFile(script: Script): string {
  const place = String(scripts.indexOf(script) + 1).padStart(2, '0');
  return `js/${place}-${script.folder}.js`;
}
