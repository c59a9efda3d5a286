import { cutOut, lit, type MaterialRow, seeThrough, unlit } from '../kinds';

/** Materials of the track, gates, obstacles, the land around them and the finish area. */
export const TRACK: MaterialRow[] = [
  lit('runner/road1', { picture: 'runner/road4.jpg', color: [0.7093, 0.8117, 0.934, 1], tiling: [1, 20] }),
  lit('runner/road1_side', {
    picture: 'runner/road4.jpg',
    color: [0.4571, 0.5844, 0.9057, 1],
    tiling: [1, 20],
  }),
  lit('runner/prop', { picture: 'runner/prop.jpg' }),
  lit('runner/Ground_2', { color: [0.1792, 0.1792, 0.1792, 1] }),
  lit('runner/mat_gray', { color: [0.3774, 0.3774, 0.3774, 1] }),
  // Every gate makes its own copy of this material and tints it.
  seeThrough(lit('runner/DoorMat', { picture: 'runner/effect_grident.png', color: [0, 0.7713, 1, 1] })),
  cutOut('runner/tex_aduup', 'runner/tex_aduup.png', 0.54),
  cutOut('runner/tex_ad', 'runner/tex_ad.png'),
  lit('runner/bg_land', { picture: 'runner/bg_land.jpg', tiling: [30, 30] }),
  lit('runner/Water', {
    picture: 'runner/Water_Caustic_1.jpg',
    color: [0.9098, 1, 0.902, 1],
    intensity: 1.2,
    tiling: [50, 50],
  }),
  lit('runner/M_Stage2', { color: [0.8, 0.7118, 0.5333, 1] }),
  lit('runner/M_map4', { picture: 'runner/BandUpdate_01.jpg' }),
  lit('runner/M_Road', { picture: 'runner/Road.jpg' }),
  lit('runner/M_StageAcc', { picture: 'runner/M_StageAcc_D.jpg' }),
  lit('runner/M_Acc01', { picture: 'runner/M_Acc01_D.jpg' }),
  lit('runner/M_Acc02', { picture: 'runner/M_Acc02_D.jpg' }),
  lit('runner/M_Floor', { picture: 'runner/M_Floor_D.jpg' }),
  seeThrough(
    unlit('runner/M_map5', {
      picture: 'runner/map5_2.png',
      color: [1, 1, 1, 0.8235],
      tiling: [1, 0.6, 0, 0.2],
    }),
  ),
  unlit('runner/checker', { picture: 'runner/checker.jpg', tiling: [6, 1] }),
  seeThrough(unlit('runner/end_place', { picture: 'runner/end_place.png' })),
];

/** Materials that several modes use. They are stored with those of the track, which are always loaded. */
export const SHARED: MaterialRow[] = [
  lit('runner/BandUpdate_01', { picture: 'runner/BandUpdate_01.jpg' }),
  lit('runner/Box_3', { picture: 'runner/Box_3.jpg' }),
  lit('start/player_die', {
    color: [0.3137, 0.3137, 0.3137, 1],
    intensity: 1.2,
    specular: [0.1569, 0.1569, 0.1569, 1],
  }),
];
