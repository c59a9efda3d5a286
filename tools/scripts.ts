/** The page's program scripts in their order: each folder under src/ becomes one script with one global. */
export const scripts = [
  { folder: 'engine', global: 'Engine' },
  { folder: 'display', global: 'Display' },
  { folder: 'scene3d', global: 'Space3D' },
  { folder: 'collision', global: 'Collision' },
  { folder: 'ui', global: 'UI' },
  { folder: 'fgui', global: 'FGUI' },
  { folder: 'framework', global: 'W' },
  { folder: 'camera', global: 'C' },
  { folder: 'ads', global: 'Ad' },
  { folder: 'game', global: 'Game' },
] as const;

export type Script = (typeof scripts)[number];

/** File name of a program script in the page folder; the number keeps the load order visible. */
export function scriptFile(script: Script): string {
  const place = String(scripts.indexOf(script) + 1).padStart(2, '0');
  return `js/${place}-${script.folder}.js`;
}
