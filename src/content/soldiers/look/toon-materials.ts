import type { MaterialFile } from '../../../scene3d';
import type { LitSphere } from './lit-spheres';

type Changes = Pick<MaterialFile, 'vectors' | 'values'>;
type Row = [
  sharpness: number,
  roughness: number,
  sphere: LitSphere | null,
  sphereShare: number,
  sphereColor: number[],
  more?: Changes,
];

/** What the golden soldiers have in common: they glow at their edges, except when they fight for the player. */
const GOLD: Changes = {
  vectors: { _BaseTint: [0.9811321, 0.8573079, 0.2813812, 0], _RimColor: [1, 0.9840885, 0.3150943, 0] },
  values: { _IsUseNormalMap: 1, _RimPower: 0.4, _RimOffset: 0.6, _RimShadowScale: 0 },
};

const ROWS: Record<string, Row> = {
  Player_1: [1, 0, 'soft', 0.1, [0.5490196, 0.5490196, 0.5490196, 0]],
  Weapon_1: [1, 1, 'gloss', 1, [0.5849056, 0.5849056, 0.5849056, 0]],
  Player_2: [1, 0, null, 0, [0, 0, 0, 0]],
  Player_1_Gold: [0.5, 0.9, 'gold', 1, [1, 1, 1, 1], GOLD],
  Weapon_1_Boss: [0.5, 0.9, 'gold', 0.62, [1, 1, 1, 1], GOLD],
  Player_4: [1, 0, null, 0, [0, 0, 0, 0]],
  Player_5: [1, 1, 'gloss', 0.5, [0.8018868, 0.8018868, 0.8018868, 0]],
  Weapon_2: [1, 0.9, 'gloss', 1, [0.6320754, 0.6320754, 0.6320754, 0]],
  Player_6: [1, 1, null, 0.5, [0.8018868, 0.8018868, 0.8018868, 0]],
  Player_7: [1, 1, null, 0.5, [0, 0, 0, 0]],
  Player_8: [0.5, 0, 'silk', 0.2, [0.3529412, 0.3529412, 0.3529412, 1]],
  Player_9: [1, 1, 'gloss', 0.3, [0.8018868, 0.8018868, 0.8018868, 0]],
  Weapon_6: [1, 0.9, 'gloss', 1, [0.6320754, 0.6320754, 0.6320754, 0]],
  Player_10: [0.5, 0, 'silk', 0.2, [0.3529412, 0.3529412, 0.3529412, 1]],
  Player_11: [
    0.5,
    0,
    'silk',
    0.15,
    [0.3529412, 0.3529412, 0.3529412, 1],
    { vectors: { _RimColor: [1, 1, 0, 0] } },
  ],
  Player_12: [0.5, 0, 'silk', 0.2, [0.3529412, 0.3529412, 0.3529412, 1]],
  Weapon_3: [1, 0.9, 'glass', 1, [0.6320754, 0.6320754, 0.6320754, 0]],
  Player_13: [0.5, 0, 'ice', 1.5, [0.3529412, 0.3529412, 0.3529412, 1]],
  Weapon_4: [0.5, 0, 'ice', 1.5, [0.3529412, 0.3529412, 0.3529412, 1]],
  Player_14: [0.5, 1, 'metal', 1, [1, 0.8201841, 0.2301887, 1]],
  Weapon_5: [
    1,
    1,
    'rainbow',
    1,
    [1, 0.8188362, 0.5320755, 0],
    { vectors: { _RimColor: [0, 1, 1, 0] }, values: { _RimLightMul: -0.5 } },
  ],
  Player_Boss: [0.5, 1, 'gold', 1, [1, 1, 1, 1], GOLD],
  Weapon_5_Boss: [0.5, 1, 'gold', 0.62, [1, 1, 1, 1], GOLD],
  PlayerRange_1: [1, 0, 'soft', 0.1, [0.5490196, 0.5490196, 0.5490196, 0]],
  PlayerRange_2: [1, 0, 'soft', 0.1, [0.5490196, 0.5490196, 0.5490196, 0]],
  PlayerRange_3: [1, 0, 'soft', 0.1, [0.5490196, 0.5490196, 0.5490196, 0]],
  PlayerRange_4: [0.5, 0.9, 'gloss', 1, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_5: [0.5, 0, 'soft', 0.4, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_6: [0.5, 0, null, 0.4, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_7: [1, 0, 'soft', 0.1, [0.5490196, 0.5490196, 0.5490196, 0]],
  PlayerRange_8: [0.5, 1, 'gloss', 2, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_9: [1, 0, 'soft', 0.1, [0.5490196, 0.5490196, 0.5490196, 0]],
  PlayerRange_10: [0.5, 1, 'gloss', 0.1, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_11: [0.5, 0, 'soft', 0.4, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_12: [
    0.5,
    0,
    'soft',
    0.3,
    [0.3529412, 0.3529412, 0.3529412, 1],
    { vectors: { _RimColor: [1, 0, 0, 0] } },
  ],
  PlayerRange_13: [0.5, 0, 'soft', 0.4, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_14: [0.5, 0, 'soft', 0.2, [0.3529412, 0.3529412, 0.3529412, 1]],
  PlayerRange_Boss: [0.5, 1, 'gold', 1, [1, 1, 1, 1], GOLD],
};

/** Materials whose dull parts mirror less than their metal. */
export const ROUGH = [
  'Weapon_1',
  'Player_1_Gold',
  'Weapon_1_Boss',
  'Player_5',
  'Weapon_2',
  'Player_9',
  'Weapon_6',
  'Player_14',
  'Weapon_5',
  'Player_Boss',
  'Weapon_5_Boss',
  'PlayerRange_4',
  'PlayerRange_8',
  'PlayerRange_Boss',
];
/** Its lights glow by themselves. */
export const GLOWING = ['PlayerRange_1'];

/** The paths are relative to the material's file; `picture` is named without its ending. */
export function toonMaterial(
  name: string,
  picture: string,
  sphereAt: (sphere: LitSphere) => string,
): MaterialFile {
  const [sharpness, roughness, sphere, sphereShare, sphereColor, more] = ROWS[name];
  const textures: MaterialFile['textures'] = [{ name: '_BaseColor', path: `${picture}.jpg`, wrap: 'clamp' }];
  if (sphere) textures.push({ name: '_Matcap', path: sphereAt(sphere) });
  if (ROUGH.includes(name)) textures.push({ name: '_RoughnessMap', path: `${picture}_rough.jpg` });
  if (GLOWING.includes(name)) textures.push({ name: '_EmissionMap', path: `${picture}_glow.jpg` });
  return {
    type: 'ToonLite1',
    name,
    state: { renderQueue: 2000, cull: 2, blend: 0, depthTest: 515, depthWrite: true },
    textures,
    vectors: {
      _LightColor: [0.5471698, 0.5471698, 0.5471698, 0],
      _IndirectColor: [0.2352941, 0.2352941, 0.2352941, 0],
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
