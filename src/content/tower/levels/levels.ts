/** Start number of the hero, then one string per enemy tower: the content of its rooms, from top to bottom. */
export type LevelRow = readonly [hero: number, ...towers: string[]];

/** Levels in the order in which they are played. */
export const LEVELS: readonly LevelRow[] = [
  [10, '[enemy_12]; [null, enemy_3]'],
  [6, '[enemy_5, enemy_9]', '[enemy_22, chest1]; [null, enemy_12]'],
  [4, '[enemy_10]; [null, enemy_6]; [null, enemy_3]'],
  [4, '[enemy_15]; [null, enemy_4]; [enemy_1, enemy_8]'],
  [7, '[enemy_22]; [obstaclesaw_-45, chest2]; [enemy_12]; [propwea1_+8]'],
  [19, '[null, enemy_75]; [enemy_30, propwea3_+5]; [proptraps_-24, enemy_39]; [null, enemy_15]'],
  [5, '[null, enemy_45]; [propwea4_+5, enemy_15]; [null, enemy_24]; [null, enemy_6]'],
  [11, '[enemy_10]; [proptraps_-5, enemy_20]; [null, propwea1_+9]; [null, enemy_30]'],
  [13, '[null, enemy_200]; [enemy_13, enemy_110]; [propwea3_+14, enemy_+55]; [null, enemy_35]'],
  [16, '[null, enemy_100]; [null, enemy_10]; [null, propwea3_x3]; [null, enemy_15]'],
  [
    8,
    '[null, enemy_7]; [obstaclesaw_-10, propwea1_+25]',
    '[enemy_25, enemy_20]; [null, enemy_40]; [enemy_99, chest2]',
  ],
  [19, '[enemy_150, chest1]; [null, propwea5_x3]; [enemy_7, enemy_90]; [enemy_20]'],
  [35, '[null, enemy_120]; [enemy_20]; [null, enemy_25]; [null, propwea3_x2]'],
  [
    3,
    '[enemy_6, enemy_25]; [null, enemy_12]; [null, propwea3_+7]',
    '[enemy_20, enemy_70]; [enemy_100, enemy_42]; [null, enemy_20]',
    '[enemy_500, chest2]; [null, enemy_195]; [obstaclesaw_-135, enemy_150]; [proptraps_-125, enemy_155]',
  ],
  [23, '[null, enemy_110]; [null, enemy_32]; [enemy_11, propwea4_x2]'],
  [20, '[enemy_85, chest1]; [null, propwea2_x2]; [obstaclesaw_-42, propwea1_+60]; [null, enemy_16]'],
  [26, '[null, enemy_99]; [propwea3_+26, enemy_85]; [null, enemy_15]; [null, enemy_31]'],
  [28, '[enemy_94]; [null, enemy_70]; [propwea1_+20, enemy_5]; [enemy_50, enemy_30]'],
  [24, '[propwea3_+20]; [enemy_5, enemy_45]; [null, enemy_4]; [proptraps_-97, chest1]'],
  [9, '[proptraps_-21, propwea5_+31]; [enemy_8, enemy_11]; [null, enemy_31]; [null, enemy_61]'],
  [25, '[enemy_95, enemy_150]; [null, enemy_47]; [null, enemy_5]; [null, propwea3_+21]'],
  [29, '[enemy_295, chest2]; [proptraps_-8, enemy_20]; [enemy_6, enemy_32]; [enemy_70, propwea4_x2]'],
  [50, '[enemy_18, enemy_40]; [null, propwea1_+120]; [enemy_301, chest1]; [obstaclesaw_-30, enemy_160]'],
  [50, '[null, enemy_24]; [null, propwea1_+40]; [enemy_10, enemy_48]'],
  [31, '[null, enemy_112]; [null, enemy_50]; [obstaclesaw_-8, propwea2_+48]'],
  [24, '[null, enemy_211]; [enemy_40]; [enemy_16, enemy_20]; [enemy_20, propwea5_x2]'],
  [
    10,
    '[propwea1_+30, enemy_15]; [null, propwea1_+10]; [proptraps_-5, enemy_20]',
    '[enemy_144, chest1]; [obstaclesaw_-30, enemy_40]; [enemy_15, enemy_40]',
  ],
  [
    38,
    '[enemy_12, enemy_80]; [enemy_5, propwea2_x2]',
    '[null, enemy_280]; [null, enemy_187]; [proptraps_-30, propwea5_+70]',
  ],
  [39, '[enemy_150, chest1]; [enemy_30, propwea3_+25]; [enemy_10, enemy_65]'],
  [
    40,
    '[proptraps_-9, enemy_220]; [enemy_73, enemy_58]; [enemy_41, propwea1_+60]; [enemy_36, enemy_113]',
    '[enemy_1555, chest2]; [obstaclesaw_-285, propwea2_x2]; [null, enemy_315]; [null, enemy_200]',
  ],
];
