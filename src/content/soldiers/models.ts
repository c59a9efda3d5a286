export interface SoldierModel {
  id: number;
  /** Name of the model's file and its two outer nodes. The game tells melee from ranged soldiers by this name. */
  name: string;
  /** Size of the collision box: width (also its depth) and height. */
  box: [width: number, height: number];
  /** Materials of the soldier's mesh, one for each sub-mesh. The first one gets a red rim on enemies. */
  slots: string[];
  /** Material of the weapon in the left hand, if the weapon is a separate mesh. */
  weapon?: string;
  /** Time in ms from the start of the clip "attack" (melee) or "skill" (ranged) to the hit or the shot. */
  blow: number;
  /** Content group of the model's files. Group 3 is loaded when the game starts. */
  group: 3 | 4 | 7;
  /** Casts and receives shadows. */
  shadows?: boolean;
  /** Name of another model whose mesh and clips this one uses, in its own colours. */
  like?: string;
}

const near = (
  level: number,
  group: SoldierModel['group'],
  box: SoldierModel['box'],
  blow: number,
  slots: string[],
  weapon?: string,
): SoldierModel => ({ id: 1000 + level, name: `Player${level}`, box, slots, weapon, blow, group });

const far = (
  level: number,
  group: SoldierModel['group'],
  blow: number,
  box: SoldierModel['box'] = [0.7, 1.6],
): SoldierModel => {
  const name = `PlayerRange_${level}`;
  return { id: 2000 + level, name, box, slots: [name], blow, group };
};

export const SOLDIER_MODELS: SoldierModel[] = [
  near(1, 3, [0.7, 1.6], 600, ['Player_1', 'Weapon_1'], 'Weapon_1'),
  near(2, 3, [0.8, 2], 600, ['Player_2']),
  near(3, 3, [0.7, 1.6], 467, ['Player_1_Gold', 'Weapon_1_Boss', 'Weapon_1_Boss'], 'Weapon_1_Boss'),
  near(4, 4, [0.8, 1.6], 600, ['Player_4']),
  near(5, 4, [0.7, 1.6], 467, ['Player_5', 'Weapon_2']),
  near(6, 4, [0.7, 2], 600, ['Player_6']),
  near(7, 4, [0.75, 2.4], 600, ['Player_7']),
  near(8, 4, [0.85, 2.4], 467, ['Player_8']),
  near(9, 4, [0.85, 2.4], 600, ['Player_9', 'Weapon_6']),
  near(10, 4, [1, 2.4], 600, ['Player_10']),
  near(11, 4, [1, 2.4], 467, ['Player_11']),
  near(12, 4, [1, 2.4], 600, ['Player_12', 'Weapon_3']),
  { ...near(13, 4, [1, 2.4], 600, ['Player_13', 'Weapon_4']), like: 'Player12' },
  { ...near(14, 4, [1, 2.4], 600, ['Player_14', 'Weapon_5']), like: 'Player_Boss' },
  { ...near(15, 3, [1, 2.4], 600, ['Player_Boss', 'Weapon_5_Boss']), name: 'Player_Boss' },
  far(1, 3, 467),
  far(2, 3, 333),
  far(3, 3, 333),
  far(4, 3, 467),
  far(5, 7, 533),
  far(6, 7, 533),
  far(7, 7, 533),
  far(8, 7, 600),
  far(9, 7, 333),
  far(10, 7, 533),
  far(11, 7, 467),
  far(12, 7, 533),
  // Ranged soldiers of merge levels 12 and 13 share this model. Its clip shoots after 533 ms; the bullet of level 13
  // leaves 67 ms later.
  { ...far(13, 7, 533), shadows: true },
  { ...far(14, 7, 367, [0.8, 2]), like: 'PlayerRange_Boss' },
  { ...far(15, 3, 367, [0.8, 2]), name: 'PlayerRange_Boss', slots: ['PlayerRange_Boss'] },
];

export const isFar = (model: SoldierModel): boolean => model.id > 2000;
