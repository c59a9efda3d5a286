export type LoadType =
  | 'text'
  | 'json'
  | 'arraybuffer'
  | 'image'
  | 'atlas'
  | 'sound'
  | 'hierarchy'
  | 'scene'
  | 'material'
  | 'texture'
  | 'prefab'
  | 'pack'
  | 'package';

/** Form in which a request returns a file: text, a parsed JSON value, bytes or a decoded picture. */
export type RawForm = 'text' | 'json' | 'arraybuffer' | 'image';

const TYPE_BY_EXTENSION: Record<string, LoadType> = {
  lh: 'hierarchy',
  ls: 'scene',
  lmat: 'material',
  ltc: 'texture',
  png: 'texture',
  jpg: 'texture',
  json: 'json',
  atlas: 'atlas',
  prefab: 'prefab',
  mp3: 'sound',
  txt: 'text',
};

const FORM_BY_TYPE: Record<LoadType, RawForm> = {
  text: 'text',
  json: 'json',
  arraybuffer: 'arraybuffer',
  image: 'image',
  atlas: 'json',
  sound: 'arraybuffer',
  hierarchy: 'json',
  scene: 'json',
  material: 'json',
  texture: 'image',
  prefab: 'json',
  pack: 'arraybuffer',
  package: 'arraybuffer',
};

export function extensionOf(url: string): string {
  const path = url.split(/[?#]/, 1)[0];
  const file = path.slice(path.lastIndexOf('/') + 1);
  const dot = file.lastIndexOf('.');
  return dot < 0 ? '' : file.slice(dot + 1).toLowerCase();
}

export const typeOf = (url: string): LoadType => TYPE_BY_EXTENSION[extensionOf(url)] ?? 'arraybuffer';

/** Form in which a file is requested. A cube texture (".ltc") is a JSON file with the names of its six pictures. */
export const formOf = (type: LoadType, url: string): RawForm =>
  type === 'texture' && extensionOf(url) === 'ltc' ? 'json' : FORM_BY_TYPE[type];
