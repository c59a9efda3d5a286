export type Theme = 'Fantasy' | 'Kingdom' | 'Sea' | 'Scifi' | 'Stoneage' | 'Spooky' | '0';

/** Layout and look of a War level. */
export interface WarLevel {
  /** Order of the rooms in the level file; a key of `ORDERS`. */
  order: keyof typeof ORDERS;
  theme: Theme;
  /** Colour names of the walls and the ground, as in their materials. */
  wall: string;
  ground: string;
  /**
   * Rooms row by row from the entrance, each from the player's left. Positive numbers are opponents, negative ones
   * saws, "C" is a chest.
   */
  rooms: string;
  /** Final number of a hero who beats all opponents and opens all chests, but touches no saw. */
  clear: number;
  /** Height of the surrounding water; 0 by default, null for no water. */
  water?: number | null;
  /** Heights of occupants above the floor, if not 0, by row and column of the room: "20" is row 2, column 0. */
  raised?: Record<string, number>;
}

/**
 * Orders of the rooms in level files, as row and column. The game makes the second room's opponent look like the hero.
 */
export const ORDERS = {
  A: '00 01 02 03 13 12 11 10 23 22 21 20 30 31 32 33',
  B: '00 30 31 32 33 03 13 23 01 02 10 11 12 20 21 22',
  C: '01 04 14 24 02 03 11 12 13 21 22 23 20 00 10 30 31 32 33 34 40 41 43 42 44',
  chests: '00 01 02 10 11 12 20 21 22',
};

const CHESTS: WarLevel = {
  order: 'chests',
  theme: 'Spooky',
  wall: 'pink',
  ground: 'pink',
  rooms: 'C C C / C C C / C C C',
  clear: 901,
};

const look = (order: WarLevel['order'], theme: Theme, wall: string, ground: string) => ({
  order,
  theme,
  wall,
  ground,
});

/** Levels in the order in which they are played. */
export const LEVELS: Record<string, WarLevel> = {
  level1: {
    ...look('A', 'Fantasy', 'green', 'green'),
    rooms: '6 3 5 10 / 24 12 30 20 / 60 20 180 100 / 100 260 420 960',
    clear: 2214,
  },
  level2: {
    ...look('B', 'Scifi', 'blue', 'blue'),
    rooms: '10 6 12 20 / 20 26 50 30 / 80 60 200 900 / 150 400 C 1600',
    clear: 3671,
  },
  level3: {
    ...look('B', 'Sea', 'orange', 'orange'),
    rooms: '30 5 12 60 / 15 10 20 30 / 50 800 200 100 / 1000 C 500 180',
    clear: 3118,
  },
  level4: {
    ...look('B', 'Kingdom', 'red', 'orange'),
    rooms: '10 7 20 60 / 15 5 30 100 / 40 1000 150 250 / 1600 C 600 400',
    clear: 4395,
    water: null,
  },
  level5: {
    ...look('C', 'Sea', 'purple', 'orange'),
    rooms:
      '80 15 9 20 100 / 50 30 45 30 60 / 120 200 400 320 160 / 10000 4000 2000 1200 C / 16000 36000 3600 C 600',
    clear: 75249,
  },
  level6: {
    ...look('A', 'Fantasy', 'orange', 'orange'),
    rooms: '10 5 30 50 / 18 8 20 60 / 30 60 120 -20 / 300 500 1000 C',
    clear: 2317,
  },
  level7: {
    ...look('A', '0', 'green2', 'green'),
    rooms: '15 8 10 50 / 25 50 20 30 / 800 1000 100 180 / 2000 C 400 250',
    clear: 5047,
  },
  level8: {
    ...look('A', 'Scifi', 'blue', 'blue'),
    rooms: '10 7 30 400 / 20 15 120 240 / 35 40 1200 600 / 50 80 C 2600',
    clear: 5555,
  },
  level9: {
    ...look('B', 'Sea', 'orange', 'orange'),
    rooms: '36 5 12 40 / 18 10 20 60 / 1600 1000 600 100 / C -200 350 200',
    clear: 4157,
  },
  level10: {
    ...look('C', 'Sea', 'red', 'orange'),
    rooms:
      '40 16 10 18 50 / 80 50 20 40 100 / 120 200 6000 260 180 / 600 360 10000 400 800 / C 1200 20000 1600 C',
    clear: 42355,
  },
  level_bonus1: CHESTS,
  level11: {
    ...look('A', 'Fantasy', 'green', 'green'),
    rooms: '14 8 16 160 / 28 40 30 80 / 36 200 -100 C / 600 350 1000 1800',
    clear: 4471,
  },
  level12: {
    ...look('B', 'Sea', 'orange', 'orange'),
    rooms: '60 8 12 42 / 1600 16 28 60 / C 720 120 95 / 2000 600 250 190',
    clear: 5910,
  },
  level13: {
    ...look('A', '0', 'purple', 'orange'),
    rooms: '40 5 8 28 / 18 10 20 40 / 1000 80 -20 100 / C 550 240 160',
    clear: 2405,
  },
  level14: {
    ...look('B', 'Scifi', 'green2', 'green'),
    rooms: '25 6 10 30 / 30 20 15 25 / 60 40 450 900 / 100 200 -20 C',
    clear: 2018,
  },
  level15: {
    ...look('C', 'Fantasy', 'blue', 'orange'),
    rooms:
      '60 15 10 20 250 / 100 40 30 50 100 / 250 200 600 60 400 / 400 1000 6000 10000 C / 2000 C 4000 16000 35000',
    clear: 76796,
  },
  level16: {
    ...look('B', 'Kingdom', 'green', 'green'),
    rooms: '10 5 50 60 / 15 25 30 100 / 800 600 150 200 / C 1800 300 C',
    clear: 4351,
    water: null,
  },
  level17: {
    ...look('B', 'Sea', 'orange', 'orange'),
    rooms: '30 10 16 52 / 900 20 36 100 / C 600 310 160 / 2400 1000 560 C',
    clear: 6405,
  },
  level18: {
    ...look('A', 'Stoneage', 'red', 'orange'),
    rooms: '20 10 25 2000 / 40 15 225 C / 60 -20 550 1000 / C 200 300 C',
    clear: 4756,
  },
  level19: {
    ...look('A', '0', 'purple', 'orange'),
    rooms: '18 10 20 60 / 36 100 42 100 / 360 200 -20 1600 / C 900 C 540',
    clear: 4197,
  },
  level_bonus2: CHESTS,
  level21: {
    ...look('A', 'Fantasy', 'green', 'green'),
    rooms: '20 15 30 168 / 38 64 50 88 / -50 124 380 -100 / C 2900 768 1400',
    clear: 6161,
  },
  level22: {
    ...look('A', '0', 'green', 'orange'),
    rooms: '15 6 9 24 / 38 66 20 60 / 144 456 1000 290 / 264 -100 C 1900',
    clear: 4399,
    raised: { 20: 0.01 },
  },
  level23: {
    ...look('B', 'Sea', 'blue', 'blue'),
    rooms: '15 10 25 55 / 30 55 45 125 / -20 75 300 75 / 125 C 600 C',
    clear: 1746,
  },
  level24: {
    ...look('B', 'Scifi', 'orange', 'orange'),
    rooms: '20 9 56 965 / 32 16 382 1900 / 76 164 -100 C / 106 262 -100 C',
    clear: 4198,
  },
  level25: {
    ...look('C', 'Kingdom', 'orange', 'orange'),
    rooms:
      '50 25 12 250 450 / 90 160 20 300 650 / -300 420 5000 2600 1400 / C 60000 16000 10000 3000 / 100000 C 35000 12000 24000',
    clear: 271640,
    water: -4.3,
  },
  level26: {
    ...look('A', 'Stoneage', 'red', 'red'),
    rooms: '20 6 8 -50 / -10 30 60 150 / 3200 25 400 200 / 6400 1600 C 800',
    clear: 13006,
  },
  level27: {
    ...look('A', 'Fantasy', 'purple', 'orange'),
    rooms: '80 14 24 46 / 38 16 68 52 / 134 800 196 82 / -100 C -100 126',
    clear: 1791,
  },
  level28: {
    ...look('A', '0', 'green', 'green'),
    rooms: '14 7 28 224 / 20 18 56 112 / 9600 800 448 3200 / C 4800 1600 C',
    clear: 21135,
    raised: { 20: 0.01 },
  },
  level29: {
    ...look('B', 'Sea', 'green', 'green'),
    rooms: '6 7 14 26 / -10 100 50 -10 / C 6400 200 400 / 12000 3200 1600 800',
    clear: 24911,
  },
  level30: {
    ...look('C', 'Scifi', 'orange', 'orange'),
    rooms:
      '100 20 15 25 40 / 55 35 175 65 105 / 160 265 490 295 815 / 725 445 7400 1300 2200 / C -1000 15000 -1000 3700',
    clear: 33546,
  },
};
