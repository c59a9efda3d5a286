import type { MaterialFile, TextureEntry } from '../../scene3d';

/** A material file with this value has the older format. */
const OLDER_MARK = '_AlbedoIntensity';

const VALUES: Record<string, string> = { [OLDER_MARK]: 'albedoIntensity', _Cutoff: 'alphaTestValue' };
const TEXTURES: Record<string, string> = { _MainTex: 'albedoTexture', _BumpMap: 'normalTexture' };
const VECTORS: Record<string, string> = { _Color: 'albedoColor', _SpecColor: 'specularColor' };
/** Values that only the older format has: now they follow from the mesh or from the render state. */
const NEEDLESS = ['_AlphaTest', '_IsVertexColor', '_AlphaBlend'];

/** Material types with an outline. The outline writes depth if the file has the value `OUTLINE_DEPTH`. */
const OUTLINED = /^T.*O$/;
const OUTLINE_DEPTH = '_IsOutlineDepth';

/** Converts a material file to the current format. */
export function renewMaterialFile(file: MaterialFile): MaterialFile {
  const type = OUTLINED.test(file.type) && file.values?.[OUTLINE_DEPTH] ? `${file.type}s` : file.type;
  return file.values && OLDER_MARK in file.values ? { ...renamed(file), type } : { ...file, type };
}

function renamed(file: MaterialFile): MaterialFile {
  const values = rename(file.values, VALUES);
  const state = '_AlphaTest' in values ? { ...file.state, alphaTest: values._AlphaTest !== 0 } : file.state;
  for (const name of NEEDLESS) delete values[name];
  const textures = file.textures?.map(
    (entry): TextureEntry => ({ ...entry, name: TEXTURES[entry.name] ?? entry.name }),
  );
  const vectors = { tilingOffset: [1, 1, 0, 0], ...rename(file.vectors, VECTORS) };
  return { ...file, state, textures, vectors, values };
}

const rename = <T>(entries: Record<string, T> = {}, names: Record<string, string>): Record<string, T> =>
  Object.fromEntries(Object.entries(entries).map(([name, value]) => [names[name] ?? name, value]));
