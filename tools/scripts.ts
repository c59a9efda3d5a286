/** The page's program scripts in their order: each of these folders of src/ becomes one script with one global. */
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
  /** Most of it is a large drawing library, of which the game uses a part. */
  library?: true;
  /** Its classes keep their names: by these who inspects the running game knows its screens and behaviours. */
  named?: true;
  /** Adds to what stands under its global already: a tool that watches the game may have come first. */
  joins?: true;
}

/** File name of a program script in the page folder; the number keeps the load order visible. */
export function scriptFile(script: Script): string {
  const place = String(scripts.indexOf(script) + 1).padStart(2, '0');
  return `js/${place}-${script.folder}.js`;
}
