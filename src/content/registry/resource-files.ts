import { TRACKS } from '../runner/tracks/tracks';
import { LEVELS as TOWERS } from '../tower/levels/levels';
import { LEVELS as ROOMS } from '../war/levels';

/** `file` is relative to the group's folder. The order matters: the game also looks up the n-th id of a range. */
type ResourceFile = readonly [id: number, group: number, file: string];

const series = (
  group: number,
  firstId: number,
  count: number,
  file: (n: number) => string,
  firstNumber = 1,
): ResourceFile[] =>
  Array.from({ length: count }, (_, i) => [firstId + i, group, file(firstNumber + i)] as const);

const listed = (group: number, firstId: number, files: readonly string[]): ResourceFile[] =>
  files.map((file, i) => [firstId + i, group, file] as const);

/** Resource id of the first level of each mode. The next levels have the ids that follow. */
export const FIRST_LEVEL = { runner: 30001, war: 40001, tower: 60001 };

const levels = (group: number, firstId: number, names: readonly string[]): ResourceFile[] =>
  listed(
    group,
    firstId,
    names.map((name) => `levels/${name}.lh`),
  );

const [firstTrack, ...laterTracks] = TRACKS.map((_, i) => `level_${i + 1}`);

const DIGITS = 10;

const startSet: ResourceFile[] = [
  [1000, 3, 'pieces/role.lh'],
  ...series(3, 1001, 3, (n) => `soldiers/Player${n}.lh`),
  [1015, 3, 'soldiers/Player_Boss.lh'],
  ...series(3, 2001, 4, (n) => `soldiers/PlayerRange_${n}.lh`),
  [2015, 3, 'soldiers/PlayerRange_Boss.lh'],
  ...series(3, 5000, DIGITS, (n) => `digits/number${n}.lmat`, 0),
  ...listed(3, 5010, [
    'digits/number_a.lmat',
    'digits/number_s.lmat',
    'digits/number_x.lmat',
    'digits/number_d.lmat',
  ]),
  [5101, 3, 'materials/player_die.lmat'],
  ...levels(3, FIRST_LEVEL.runner, [firstTrack]),
];

// Merge level 12 uses the model of level 13.
const farSoldiers: ResourceFile[] = [
  ...series(7, 2005, 7, (n) => `soldiers/PlayerRange_${n}.lh`, 5),
  [2012, 7, 'soldiers/PlayerRange_13.lh'],
  [2013, 7, 'soldiers/PlayerRange_13.lh'],
  [2014, 7, 'soldiers/PlayerRange_14.lh'],
];

const warPack: ResourceFile[] = [
  [1100, 8, 'pieces/role.lh'],
  [2100, 8, 'pieces/enemy.lh'],
  ...listed(8, 3200, ['pieces/prop.lh', 'pieces/maindoor.lh', 'pieces/chest_3.lh', 'pieces/prop_saw.lh']),
  ...series(8, 5400, DIGITS, (n) => `digits/gate_${n}.lmat`, 0),
  ...listed(8, 5410, ['digits/gate_K.lmat', 'digits/gate_sub.lmat']),
  ...listed(8, 6101, ['effects/effect_win2.lh', 'effects/effect_setgold.lh', 'effects/effect_attackboom.lh']),
  [40000, 8, 'scenes/war.ls'],
];

const towerPack: ResourceFile[] = [
  [1200, 9, 'pieces/role.lh'],
  ...listed(9, 3301, ['pieces/build.lh', 'pieces/prop_room.lh']),
  ...listed(9, 3401, ['pieces/obstaclerotate.lh', 'pieces/obstaclesaw.lh', 'pieces/proptraps.lh']),
  ...series(9, 3404, 5, (n) => `pieces/propwea${n}.lh`),
  ...listed(9, 3409, ['pieces/chest1.lh', 'pieces/chest2.lh']),
  ...series(9, 5500, DIGITS, (n) => `digits/${n}b.lmat`, 0),
  ...series(9, 5510, DIGITS, (n) => `digits/${n}r.lmat`, 0),
  ...listed(9, 5520, [
    'digits/num_addb.lmat',
    'digits/num_subr.lmat',
    'digits/num_mulb.lmat',
    'digits/num_dvr.lmat',
  ]),
  ...listed(9, 5601, ['materials/top_blue.lmat', 'materials/top_red.lmat']),
  ...listed(9, 5603, ['materials/qizhi_blue.lmat', 'materials/qizhi_red.lmat']),
  ...listed(9, 5605, ['materials/room.lmat', 'materials/room_red.lmat', 'materials/room_green.lmat']),
  [6201, 9, 'effects/effect_boomtower.lh'],
  [60000, 9, 'scenes/tower.ls'],
];

const runnerPack: ResourceFile[] = [
  ...listed(10, 3001, [
    'pieces/horizontalobstacle.lh',
    'pieces/horizontalobstacle_2.lh',
    'pieces/moving_saw_1.lh',
    'pieces/moving_spike_1.lh',
    'pieces/multiplyparent0.lh',
    'pieces/multiplyparent1.lh',
    'pieces/saw.lh',
    'pieces/spikeobstacle.lh',
    'pieces/top_silindir.lh',
    'pieces/prop_ad.lh',
  ]),
  [3101, 10, 'pieces/bullet.lh'],
  ...listed(10, 3501, ['skies/sky2.lmat', 'skies/sky1.lmat', 'skies/sky3.lmat']),
  ...listed(10, 4001, ['pieces/env.lh', 'pieces/fnish.lh']),
  ...listed(10, 6001, [
    'effects/effect_win.lh',
    'effects/effect_set.lh',
    'effects/effect_closeattack.lh',
    'effects/effect_closeattack2.lh',
    'effects/effect_attack0.lh',
    'effects/effect_boom0.lh',
    'effects/effect_attack1.lh',
    'effects/effect_boom1.lh',
    'effects/effect_attack2.lh',
    'effects/effect_boom2.lh',
    'effects/effect_attack3.lh',
    'effects/effect_boom3.lh',
    'effects/effect_brith.lh',
    'effects/effect_lookat.lh',
    'effects/effect_passed.lh',
    'effects/effect_struck.lh',
  ]),
  [30000, 10, 'scenes/home.ls'],
];

const twoDigits = (n: number): string => String(n).padStart(2, '0');

export const RESOURCE_FILES: readonly ResourceFile[] = [
  [0, 0, ''],
  ...startSet,
  ...series(4, 1004, 11, (n) => `soldiers/Player${n}.lh`, 4),
  ...series(6, 50000, 54, (n) => `sound-${twoDigits(n)}.mp3`, 0),
  ...farSoldiers,
  ...warPack,
  ...towerPack,
  ...runnerPack,
  ...levels(11, FIRST_LEVEL.runner + 1, laterTracks),
  ...levels(12, FIRST_LEVEL.war, Object.keys(ROOMS)),
  ...levels(
    13,
    FIRST_LEVEL.tower,
    TOWERS.map((_, i) => `level${i + 1}`),
  ),
];
