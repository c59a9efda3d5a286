import type { MaterialFile, TextureEntry } from '../../../scene3d';
import type { LitSphere } from './lit-spheres';

/** Optional textures of a material: roughness, normals (ribs on cloth and hair) and emission. */
export type ExtraPicture = 'rough' | 'relief' | 'glow';

type Changes = Pick<MaterialFile, 'vectors' | 'values'>;
type Row = [
  sharpness: number,
  roughness: number,
  sphere: LitSphere | null,
  sphereShare: number,
  sphereColor: number[],
  pictures: ExtraPicture[],
  more?: Changes,
];

const grey = (light: number, alpha: number) => [light, light, light, alpha];

const GLOWS: Changes = { vectors: { _EmissionColor: [1, 1, 1, 1] } };

/** Shader values of the golden materials: a golden tint and a golden rim light. */
const GOLD: Changes = {
  vectors: { _BaseTint: [0.9811321, 0.8573079, 0.2813812, 0], _RimColor: [1, 0.9840885, 0.3150943, 0] },
  values: { _IsUseNormalMap: 1, _RimPower: 0.4, _RimOffset: 0.6, _RimShadowScale: 0 },
};

const ROWS: Record<string, Row> = {
  Player_1: [1, 0, 'soft', 0.1, grey(0.5490196, 0), ['relief']],
  Weapon_1: [1, 1, 'gloss', 1, grey(0.5849056, 0), ['rough']],
  Player_2: [1, 0, null, 0, grey(0, 0), []],
  Player_1_Gold: [0.5, 0.9, 'gold', 1, grey(1, 1), ['rough'], GOLD],
  Weapon_1_Boss: [0.5, 0.9, 'gold', 0.62, grey(1, 1), ['rough'], GOLD],
  Player_4: [1, 0, null, 0, grey(0, 0), []],
  Player_5: [1, 1, 'gloss', 0.5, grey(0.8018868, 0), ['rough', 'relief']],
  Weapon_2: [1, 0.9, 'gloss', 1, grey(0.6320754, 0), ['rough', 'relief']],
  Player_6: [1, 1, null, 0.5, grey(0.8018868, 0), ['relief']],
  Player_7: [1, 1, null, 0.5, grey(0, 0), ['relief']],
  Player_8: [0.5, 0, 'silk', 0.2, grey(0.3529412, 1), []],
  Player_9: [1, 1, 'gloss', 0.3, grey(0.8018868, 0), ['rough']],
  Weapon_6: [1, 0.9, 'gloss', 1, grey(0.6320754, 0), ['rough']],
  Player_10: [0.5, 0, 'silk', 0.2, grey(0.3529412, 1), ['relief']],
  Player_11: [
    0.5,
    0,
    'silk',
    0.15,
    grey(0.3529412, 1),
    ['relief'],
    { vectors: { _RimColor: [1, 1, 0, 0] }, values: { _NormalScale: 0.2 } },
  ],
  Player_12: [0.5, 0, 'silk', 0.2, grey(0.3529412, 1), ['relief']],
  Weapon_3: [1, 0.9, 'glass', 1, grey(0.6320754, 0), []],
  Player_13: [0.5, 0, 'ice', 1.5, grey(0.3529412, 1), ['relief']],
  Weapon_4: [0.5, 0, 'ice', 1.5, grey(0.3529412, 1), ['relief']],
  Player_14: [0.5, 1, 'metal', 1, [1, 0.8201841, 0.2301887, 1], ['rough', 'relief']],
  Weapon_5: [
    1,
    1,
    'rainbow',
    1,
    [1, 0.8188362, 0.5320755, 0],
    ['rough'],
    { vectors: { _RimColor: [0, 1, 1, 0] }, values: { _RimLightMul: -0.5 } },
  ],
  Player_Boss: [0.5, 1, 'gold', 1, grey(1, 1), ['rough', 'relief'], GOLD],
  Weapon_5_Boss: [0.5, 1, 'gold', 0.62, grey(1, 1), ['rough'], GOLD],
  PlayerRange_1: [1, 0, 'soft', 0.1, grey(0.5490196, 0), ['relief', 'glow'], GLOWS],
  PlayerRange_2: [1, 0, 'soft', 0.1, grey(0.5490196, 0), [], GLOWS],
  PlayerRange_3: [1, 0, 'soft', 0.1, grey(0.5490196, 0), ['relief']],
  PlayerRange_4: [0.5, 0.9, 'gloss', 1, grey(0.3529412, 1), ['rough', 'relief']],
  PlayerRange_5: [0.5, 0, 'soft', 0.4, grey(0.3529412, 1), []],
  PlayerRange_6: [0.5, 0, null, 0.4, grey(0.3529412, 1), []],
  PlayerRange_7: [1, 0, 'soft', 0.1, grey(0.5490196, 0), []],
  PlayerRange_8: [0.5, 1, 'gloss', 2, grey(0.3529412, 1), ['rough', 'relief']],
  PlayerRange_9: [1, 0, 'soft', 0.1, grey(0.5490196, 0), [], GLOWS],
  PlayerRange_10: [0.5, 1, 'gloss', 0.1, grey(0.3529412, 1), []],
  PlayerRange_11: [0.5, 0, 'soft', 0.4, grey(0.3529412, 1), []],
  PlayerRange_12: [0.5, 0, 'soft', 0.3, grey(0.3529412, 1), [], { vectors: { _RimColor: [1, 0, 0, 0] } }],
  PlayerRange_13: [0.5, 0, 'soft', 0.4, grey(0.3529412, 1), []],
  PlayerRange_14: [0.5, 0, 'soft', 0.2, grey(0.3529412, 1), []],
  PlayerRange_Boss: [0.5, 1, 'gold', 1, grey(1, 1), ['rough'], GOLD],
};

const SLOTS: Record<ExtraPicture, string> = {
  rough: '_RoughnessMap',
  relief: '_NormalMap',
  glow: '_EmissionMap',
};
/** File name suffixes of the optional textures. */
export const ENDINGS: Record<ExtraPicture, string> = { rough: '_Rou', relief: '_N', glow: '_E' };

export const extraPictures = (name: string): readonly ExtraPicture[] => ROWS[name][5];

/** Materials whose textures are clamped instead of repeated, except for the matcap. */
const CLAMPED = [
  'Player_1',
  'Player_2',
  'Player_5',
  'Player_6',
  'Player_7',
  'Weapon_1',
  'Weapon_1_Boss',
  'Weapon_2',
];
/** Materials whose colours stay sharp at flat viewing angles, by anisotropic filtering. */
const SHARP = ['Player_11', 'PlayerRange_12', 'PlayerRange_13', 'PlayerRange_14', 'PlayerRange_Boss'];

/** Sampler settings of a texture that differ from the defaults. */
function samplingOf(material: string, kind: 'color' | ExtraPicture): Partial<TextureEntry> {
  const isColor = kind === 'color';
  const ends = CLAMPED.includes(material) || (isColor && material === 'Player_1_Gold');
  const isSharp = isColor ? SHARP.includes(material) : kind === 'relief' && material === 'Player_11';
  return { ...(ends && { wrap: 'clamp' }), ...(isSharp && { anisotropy: 10 }) };
}

/**
 * Contents of a material file. `picture` is the path of the colour texture, relative to that file, without extension.
 */
export function toonMaterial(
  name: string,
  picture: string,
  sphereAt: (sphere: LitSphere) => string,
): MaterialFile {
  const [sharpness, roughness, sphere, sphereShare, sphereColor, pictures, more] = ROWS[name];
  const textures: TextureEntry[] = [
    { name: '_BaseColor', path: `${picture}.jpg`, ...samplingOf(name, 'color') },
  ];
  if (sphere) textures.push({ name: '_Matcap', path: sphereAt(sphere) });
  for (const kind of pictures) {
    textures.push({ name: SLOTS[kind], path: `${picture}${ENDINGS[kind]}.jpg`, ...samplingOf(name, kind) });
  }
  return {
    type: 'ToonLite1',
    name,
    state: { renderQueue: 2000, cull: 2, blend: 0, depthTest: 515, depthWrite: true },
    textures,
    vectors: {
      _LightColor: [0.5471698, 0.5471698, 0.5471698, 0],
      _IndirectColor: [0.2352941, 0.2352941, 0.2352941, 0],
      _EmissionColor: [0, 0, 0, 1],
      _MatcapColor: sphereColor,
      ...more?.vectors,
    },
    values: {
      _IsFog: 1,
      _IsLight: 1,
      _BaseCellSharpness: sharpness,
      _RoughnessScale: roughness,
      _MatcapScale: sphereShare,
      ...more?.values,
    },
  };
}
