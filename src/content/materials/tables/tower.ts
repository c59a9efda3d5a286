import { cutOut, glowing, lit, type MaterialRow, seeThrough, unlit } from '../kinds';

/** Material of a room while the player drags the hero: green for the room under the finger, red for the others. */
const lightRoom = (name: string, red: number, green: number, smoothness: number): MaterialRow =>
  glowing(
    `tower/${name}`,
    { picture: 'tower/room_0.jpg', color: [0.7843, 0.7843, 0.7843, 1] },
    [red, green, 0, 1],
    smoothness,
  );

export const TOWER: MaterialRow[] = [
  unlit('tower/env1', { picture: 'tower/env1.jpg' }),
  unlit('tower/env2', { picture: 'tower/env2.jpg' }),
  unlit('tower/env4', { picture: 'tower/env4.jpg' }),
  cutOut('tower/room_bottom', 'tower/room_bottom.png'),
  cutOut('tower/top_red', 'tower/room_red.png'),
  cutOut('tower/top_blue', 'tower/room_blue.png'),
  cutOut('tower/qizhi_red', 'tower/qizhi_red.png', 0.7),
  cutOut('tower/qizhi_blue', 'tower/qizhi_blue.png', 0.7),
  unlit('tower/room', { picture: 'tower/room.jpg' }),
  lightRoom('room_green', 0.1569, 0.4627, 0),
  lightRoom('room_red', 0.5882, 0.0196, 0.5),
  seeThrough(unlit('tower/Weapon_L1_1', { picture: 'tower/Weapon_L1_1.png' })),
  cutOut('tower/wea1', 'tower/wea1.png'),
  cutOut('tower/wea3', 'tower/wea3.png'),
  cutOut('tower/heart2', 'tower/heart2.png'),
  cutOut('tower/heart3', 'tower/heart3.png'),
  lit('tower/Prop_traps_1', { picture: 'tower/Prop_traps_1.jpg' }),
  lit('tower/Box_1', { picture: 'tower/Box_1.jpg' }),
];
